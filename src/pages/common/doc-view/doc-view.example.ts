/**
 * Supplies sample values describing a contract in PDF form.
 */
export default { url: '', filename: '采购合同.pdf', imagetype: 'pdf' }
