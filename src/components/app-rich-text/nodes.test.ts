/*
 * Runs HTML through richNodes and compares the result as short bracketed strings, one table each
 * for what is kept, what is dropped, which words survive broken markup and how typed lines break.
 * The drawn helper turns the node tree into such a string, so a single expected text covers names,
 * attributes, nesting and order. The last test passes the same tree on to cutAtVideos.
 */
import type { RichNode } from './nodes'
import { describe, expect, it } from 'vitest'
import { richNodes } from './nodes'
import { cutAtVideos } from './videos'

/** The nodes as markup, for people to compare; texts as they will be read. */
const drawn = (nodes: RichNode[]): string => nodes.map((node) => {
  // Only text nodes have a type. richNodes encodes their ampersands once more for the framework,
  // and this undoes that one step.
  if ('type' in node)
    return node.text.replace(/&amp;/g, '&')
  const { style, ...others } = node.attrs
  const look = Object.entries(style).map(([property, value]) => `${property}:${value}`).join(';')
  // The look comes last, whatever its place in the node. An empty or missing value prints nothing,
  // so a link whose address was refused reads as a bare span.
  const attributes = Object.entries({ ...others, style: look }).map(([name, value]) => value && ` ${name}=${value}`)
  return `[${node.name}${attributes.join('')}|${drawn(node.children)}]`
}).join('')

// An element is named a only when an address or a data-action is left on it. In the old look, the
// background precedes the alignment because the attributes are turned into declarations in a fixed
// order, not in that of the tag.
describe('hTML from outside', () => {
  it.each([
    ['a link', '见<a href="https://brisoma.example/?a=1&amp;b=2">详情</a>', '见[a href=https://brisoma.example/?a=1&b=2|详情]'],
    ['a link to a page', '<a href=" /pages/my/index ">我的</a>', '[a href=/pages/my/index|我的]'],
    ['an action', '<a style="color: #5B98F9" data-action="riskTips">【提示】</a>', '[a data-action=riskTips style=color:#5B98F9|【提示】]'],
    ['a look', '<SPAN class=\'num\' style=\'display:inline-block;width:8px;background:var(--dot);\'></SPAN>', '[span class=num style=display:inline-block;width:8px;background:var(--dot)|]'],
    ['an old look', '<font color=red>红</font><td align=center bgcolor="#eee">格</td>', '[font style=color:red|红][td style=background:#eee;text-align:center|格]'],
    ['a picture', '<img src="//img.brisoma.example/1.png" alt="a > b" title="x">', '[img alt=a > b src=https://img.brisoma.example/1.png|]'],
    ['the elements of other systems', '<block>一</block><text>二</text><o:p>三</o:p><button>四</button>', '[div|一][span|二]三四'],
    ['characters by name', '&lt;b&gt; &amp;amp; &copy;&#x4E00;&nbsp;', '<b> &amp; ©一\u00A0'],
    ['plain text', 'a & b/c "d" \'e\'', 'a & b/c "d" \'e\''],
  ])('keeps %s', (_, html, expected) => expect(drawn(richNodes(html))).toBe(expected))

  // Dropping a tag and dropping its content are different things: script and iframe take their
  // text with them, while svg leaves its text behind. In the script inside a script's name, the
  // first bracket begins no tag and becomes a text sign, the inner pair vanishes, and the pieces
  // join into plain text that is never an element. A single refused declaration leaves the others
  // of its style in place.
  it.each([
    ['a script', '前<script>alert(1)</script>后', '前后'],
    ['a script in a script\'s name', '<scr<script></script>ipt>alert(1)</script>', '<script>alert(1)'],
    ['a script that was encoded', '&lt;script&gt;alert(1)&lt;/script&gt;', '<script>alert(1)</script>'],
    ['what happens on events', '<b onclick="alert(1)" ONMOUSEOVER=alert(1)>字</b><img src=x onerror=alert(1)>', '[b|字]'],
    ['addresses that run', ['javascript:a', ' JaVa\nScRiPt:a', 'java&#115;cript&colon;a', '&#1;javascript:a', 'data:text/html,a', 'vbscript:a', '\\\\a', '//'].map(href => `<a href="${href}">字</a>`).join(''), '[span|字]'.repeat(8)],
    ['pictures that run', '<img src="javascript:a"><img src="data:text/html,a"><svg onload=a><image href=x></svg>字', '字'],
    ['looks that cover or fetch', '<p style="position:fixed;z-index:9;color:red;background:u\\72l(x);width:expression(a);border-image:url(x);margin-top:1px">字</p>', '[p style=color:red;margin-top:1px|字]'],
    ['looks that fetch by other names', '<p style="background:image-set(\'//a.example\' 1x);list-style:rgb(0,0,0)-webkit-image-set(\'x\' 1x);color:rgb(1, 2, 3)">字</p>', '[p style=color:rgb(1, 2, 3)|字]'],
    ['the looks of the framework', '<p class="uni-toast note">字</p>', '[p class=note|字]'],
    ['pages in the page', '<iframe src="https://a.example">字</iframe><object data=x>字</object><style>p{}</style><meta http-equiv=refresh>', ''],
  ])('loses %s', (_, html, expected) => expect(drawn(richNodes(html))).toBe(expected))

  // Unknown names without attributes count as words and are put back from the source, but their
  // closing tags are not. In the last case the list of open elements already holds the root, so 59
  // of the 9999 levels fit below the depth of 60 and the text lands in the innermost.
  it.each([
    ['a < b, 5 < b > 3, <3 <100日元>', 'a < b, 5 < b > 3, <3 <100日元>'],
    ['<Brand>手办</Brand> <info@brisoma.example>', '<Brand>手办 <info@brisoma.example>'],
    ['<p style="color:red>一</p><p style="color:red">二</p>', '[p style=color:red|一][p style=color:red|二]'],
    ['买<b 一件 <i>送</i>一件', '买<b 一件 [i|送]一件'],
    ['<b>一<p>二</b>三', '[b|一[p|二]]三'],
    ['一</div></b>二<a href="https://', '一二<a href="https://'],
    ['<!-- 一 -->二<!-- 三', '二<!-- 三'],
    ['<script>一<b>二', '一<b>二'],
    ['<textarea><b>一</b>', '<b>一</b>'],
    [`${'<b>'.repeat(9999)}一`, `${'[b|'.repeat(59)}一${']'.repeat(59)}`],
  ])('loses no word of %s', (html, expected) => expect(drawn(richNodes(html))).toBe(expected))

  // A line break or two blanks in a row begin a new line, ideographic blanks included, while a
  // single blank stays. Breaks beside a block element add nothing, and one inside a tag is left as
  // it is.
  it.each([
    ['一\n二  三 四', '一[br|]二[br|]三 四'],
    ['<p>一</p>\n\n<p>二<br />\n三</p>', '[p|一][p|二[br|]三]'],
    ['<span\nclass="a">一</span>\u3000\u3000二', '[span class=a|一][br|]二'],
  ])('breaks the lines of %j as they were typed, where asked to', (html, expected) => {
    expect(drawn(richNodes(html, true))).toBe(expected)
  })

  // The first video takes its address from the source element in it, and the div and p around it
  // are repeated behind it to hold the rest. The second has no address left, so it makes no cut
  // and the last text joins the part before.
  it('is cut at its videos, which are drawn beside it', () => {
    const html = '<div>一<p class="a">二<video><source src="https://v.example/1.mp4">旧</video>三</p></div><video src="javascript:a"></video>四'
    expect(cutAtVideos(richNodes(html)).map(part => Array.isArray(part) ? drawn(part) : part.src))
      .toEqual(['[div|一[p class=a|二]]', 'https://v.example/1.mp4', '[div|[p class=a|三]]四'])
  })
})
