/*
 * Turns a chat text into pieces that a page can render, either spans of text or emoji pictures.
 * parseText takes one piece after another off the front of the text, and firstPiece decides how
 * long each is. The same table serves for looking up codes and for the order of the panel, so
 * moving an entry moves it in the panel too.
 */
import type { MessageRecord } from '@/api/chat-record'
import { config } from '@/config'

/**
 * File names are appended to it as they are, with no slash added between and their spaces not
 * encoded.
 */
export const emojiUrl = config.emojiURL

/** The codes that stand for pictures in chat texts, shared by all clients of the chat, with their files. */
export const emojiMap: Record<string, string> = {
  '[笑脸]': 'Grinning face.png',
  '[呲牙]': 'Beaming face with smiling eyes.png',
  '[狗带]': 'Hot face.png',
  '[生气]': 'Face with steam from nose.png',
  '[偷看]': 'Face with peeking eye.png',
  '[鬼脸]': 'Zany face.png',
  '[拥抱]': 'Hugging face.png',
  '[天啊]': 'Face screaming in fear.png',
  '[害怕]': 'Fearful face.png',
  '[戴口罩]': 'Face with medical mask.png',
  '[皱眉]': 'Face with raised eyebrow.png',
  '[飞吻]': 'Face blowing a kiss.png',
  '[机智]': 'Nerd face.png',
  '[惊讶]': 'Hushed face.png',
  '[白眼]': 'Face with rolling eyes.png',
  '[嘴馋]': 'Face savoring food.png',
  '[哇]': 'Star-struck.png',
  '[流口水]': 'Drooling face.png',
  '[哭/伤心]': 'Loudly crying face.png',
  '[晕]': 'Face with spiral eyes.png',
  '[笑哭]': 'Face with tears of joy.png',
  '[得意]': 'Smiling face with sunglasses.png',
  '[灵感]': 'Face with monocle.png',
  '[难以置信]': 'Face with open mouth.png',
  '[天使]': 'Smiling face with halo.png',
  '[咒骂]': 'Face with symbols on mouth.png',
  '[喷嚏]': 'Sneezing face.png',
  '[受伤]': 'Face with head-bandage.png',
  '[思考]': 'Thinking face.png',
  '[脑暴]': 'Exploding head.png',
  '[牛仔]': 'Cowboy hat face.png',
  '[派对]': 'Partying face.png',
  '[伪装]': 'Disguised face.png',
  '[寒冷]': 'Cold face.png',
  '[热化了]': 'Melting face.png',
  '[冒金星]': 'Knocked-out face.png',
  '[喜欢]': 'Smiling face with heart-eyes.png',
  '[流汗]': 'Smiling face with tear.png',
  '[略略略]': 'Squinting face with tongue.png',
  '[眨眼]': 'Winking face with tongue.png',
  '[庆祝]': 'Face in clouds.png',
  '[嘘]': 'Shushing face.png',
  '[偷笑]': 'Face with hand over mouth.png',
  '[敬礼]': 'Saluting face.png',
  '[困]': 'Sleepy face.png',
  '[开心]': 'Smiling face with hearts.png',
  '[见钱眼开]': 'Money-mouth face.png',
  '[呵呵]': 'Upside-down face.png',
  '[kiss]': 'Kissing face.png',
  '[别扭]': 'Grimacing face.png',
  '[说谎]': 'Lying face.png',
  '[吐气]': 'Face exhaling.png',
  '[睡觉]': 'Sleeping face.png',
  '[量体温]': 'Face with thermometer.png',
  '[快哭了]': 'Pleading face.png',
  '[楚楚可怜]': 'Face holding back tears.png',
  '[不懂]': 'Frowning face with open mouth.png',
  '[是吗/疑问]': 'Anguished face.png',
  '[想哭]': 'Sad but relieved face.png',
  '[担心]': 'Crying face.png',
  '[打我啊]': 'Face with tongue.png',
  '[尴尬]': 'Grinning face with sweat.png',
  '[大笑]': 'Rolling on the floor laughing.png',
  '[鄙视]': 'Unamused face.png',
  '[傲慢]': 'Smirking face.png',
  '[隐身]': 'Dotted line face.png',
  '[无话可说]': 'Neutral face.png',
  '[不开心]': 'Confused face.png',
  '[算了]': 'Face with diagonal mouth.png',
  '[忧心忡忡]': 'Worried face.png',
  '[郁闷]': 'Slightly frowning face.png',
  '[难过]': 'Disappointed face.png',
  '[脸红]': 'Flushed face.png',
  '[难受]': 'Confounded face.png',
  '[不嘛]': 'Persevering face.png',
  '[无语]': 'Downcast face with sweat.png',
  '[烦躁]': 'Weary face.png',
  '[打哈欠]': 'Yawning face.png',
  '[愤怒]': 'Pouting face.png',
  '[不看]': 'See-no-evil monkey.png',
  '[不听]': 'Hear-no-evil monkey.png',
  '[不说]': 'Speak-no-evil monkey.png',
  '[红唇]': 'Kiss mark.png',
  '[信封]': 'Love letter.png',
  '[闪亮的心]': 'Sparkling heart.png',
  '[红心]': 'Red heart.png',
  '[100分]': 'Hundred points.png',
  '[咒]': 'Anger symbol.png',
  '[碰撞]': 'Collision.png',
  '[坑]': 'Hole.png',
  '[炸弹]': 'Bomb.png',
  '[阵风]': 'Dashing away.png',
  '[流星]': 'Dizzy.png',
  '[水滴]': 'Sweat droplets.png',
  '[云朵]': 'Thought balloon.png',
  '[zzz]': 'ZZZ.png',
  '[再见/友尽]': 'Waving hand.png',
  '[ok]': 'OK hand.png',
  '[赞]': 'Thumbs up.png',
  '[鼓掌]': 'Clapping hands.png',
  '[耶]': 'Victory hand.png',
  '[比心]': 'Heart hands.png',
  '[握手]': 'Handshake.png',
}

/** In the order of the emoji panel. */
export const emojiNameList = Object.keys(emojiMap)

/**
 * Told apart by name. A picture keeps its code, so texts and codes joined in order give the
 * original message again.
 */
export type TextPiece = { name: 'span'; text: string } | { name: 'img'; code: string; src: string }

/** The text up to where the next emoji code may begin, or that code itself. */
function firstPiece(text: string): string {
  // Is 0 when the text starts with a bracket and -1 when it has none.
  const bracket = text.indexOf('[')
  // Covers both cases but 0: "您好" has no bracket and comes back whole, while "好[笑脸]" gives "好" and
  // leaves the code for the next round.
  if (bracket) return bracket < 0 ? text : text.slice(0, bracket)
  // Without a closing bracket indexOf gives -1, so the slice ends at 0 and is empty.
  const code = text.slice(0, text.indexOf(']') + 1)
  // With no closing bracket left, no code can follow either, so the whole remainder is text.
  if (!code) return text
  // An unknown code gives up only its opening bracket, because a real code may start inside it:
  // "[[笑脸]" first yields "[", and the next round finds "[笑脸]".
  return Object.hasOwn(emojiMap, code) ? code : '['
}

/** A text with its emoji codes as pictures; other brackets stay text. */
export function parseText({ payload }: Pick<MessageRecord, 'payload'>): TextPiece[] {
  const pieces: TextPiece[] = []
  // A record without a payload or text becomes the empty string and so gives no pieces.
  let rest = String(payload?.text ?? '')
  // Ends because firstPiece never returns an empty piece for a text that is not empty, so the
  // remainder shrinks in each round.
  while (rest) {
    const text = firstPiece(rest)
    // Plain pieces are looked up as well. Without the check for own keys, a message that reads
    // just "toString" would find the method that the table inherits and be taken for a picture.
    const file = Object.hasOwn(emojiMap, text) && emojiMap[text]
    pieces.push(file ? { name: 'img', code: text, src: emojiUrl + file } : { name: 'span', text })
    rest = rest.slice(text.length)
  }
  return pieces
}
