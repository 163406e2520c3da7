/**
 * Sample for dialog 8201, with pictures as the kind of page.
 */
export default { id: 8201, _pageType: 'picture' }
