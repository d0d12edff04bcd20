// Documents that the sample's orders, notices and libraries name. Any name will do: what stands in the document follows
// from it, and what kind it is from its extension.
//
//   documentAddress('屋面防水工艺做法.pdf')
//   documentAddress('现场照片.JPG')
//   documentAddress('工程量清单.docx')
//   documentAddress('施工许可证.pdf', 'missing')

import { readFileSync } from 'node:fs'
import { strToU8, zipSync } from 'fflate'
import { photoFiles } from './photos'

/**
 * Each key is the first part of an address and makes the bytes for a name when asked. A new state
 * needs only an entry here; `DocumentState` and `findDocument` follow.
 */
const states = {
  /** A PDF of three pages relies on the fonts of the phone. */
  plain: (name: string) => makeDocument(name),
  /** A PDF that brings its fonts. */
  fonts: () => readFileSync(new URL('./documents/fonts.pdf', import.meta.url)),
  /** A PDF of 200 pages. */
  long: (name: string) => makePdf(titleOf(name), 200),
  /** Ends in the middle. */
  damaged: (name: string) => makeDocument(name).subarray(0, 400),
  // No content makes `findDocument` return undefined, as an unknown state does.
  missing: () => undefined,
}

type DocumentState = keyof typeof states

/**
 * Encoding also turns a slash within the name into %2F, so the address keeps exactly one slash
 * between state and name.
 */
export function documentAddress(name: string, state: DocumentState = 'plain'): string {
  return `/sample/documents/${state}/${encodeURIComponent(name)}`
}

/** The file behind the end of an address: "plain/name.pdf". */
export function findDocument(path: string): { type: string; content: Uint8Array } | undefined {
  // Split first and decoded afterwards, so that an encoded slash stays part of the name.
  const [state = '', name = ''] = path.split('/').map(decodeURIComponent)
  const content = state in states ? states[state as DocumentState](name) : undefined
  // The type follows the extension alone, not the content: the state `fonts` delivers its PDF
  // whatever the name says.
  return content && { type: types[extensionOf(name)] ?? 'application/octet-stream', content }
}

/**
 * Photos of the sample are SVG text, so names ending in jpg or png are served as SVG.
 */
const types: Record<string, string> = {
  pdf: 'application/pdf',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  txt: 'text/plain; charset=utf-8',
  jpg: 'image/svg+xml',
  png: 'image/svg+xml',
}

/**
 * The extension decides the form: PDF, Word, picture, and for anything else plain text with the
 * title on top.
 */
function makeDocument(name: string): Uint8Array {
  const kind = extensionOf(name)
  if (kind === 'pdf') return makePdf(titleOf(name), 3)
  if (kind === 'docx') return makeWordDocument([titleOf(name), ...paragraphs])
  // Compares the types rather than the extensions, so png takes the way of jpg. An unknown
  // extension has no type and becomes text.
  if (types[kind] !== types.jpg) return strToU8([titleOf(name), ...paragraphs].join('\n'))
  const photos = [...photoFiles.values()]
  // The length of the name picks the photo, so the same name always shows the same one.
  return strToU8(photos[name.length % photos.length]!)
}

/**
 * In lower case, so "现场照片.JPG" gives "jpg". A name without a dot comes back whole and finds no
 * type.
 */
function extensionOf(name: string): string {
  return name.split('.').at(-1)!.toLowerCase()
}

function titleOf(name: string): string {
  return name.replace(/\.\w+$/, '')
}

const paragraphs = [
  '一、施工前应完成技术交底，现场管理人员和班组长签字确认后方可进场作业。',
  '二、材料进场须附出厂合格证和检验报告，监理见证取样，合格后使用。',
  '三、基层应坚实、平整、干燥，阴阳角做成圆弧，半径不小于 50 mm。',
  '四、上道工序未经验收，不得进行下道工序；隐蔽部位须留存影像资料。',
  '五、完工后做 24 小时蓄水试验，水深不少于 20 mm，无渗漏为合格。',
  '六、成品保护由施工单位负责，移交前发生的损坏由责任方修复。',
]

// --- PDF -----------------------------------------------------------------------------------------------------------------

const [pageWidth, pageHeight, margin] = [595, 842, 64]

/**
 * Objects are numbered by their place in the list: 1 catalog, 2 page tree, 3 to 5 the font, then
 * two for each page. Page one is object 6 with its content in 7, page two 8 and 9. Whoever adds an
 * object before the pages has to raise `firstPage` and check the references written as numbers.
 */
function makePdf(title: string, pages: number): Uint8Array {
  const font = 3
  const pageObjects = Array.from({ length: pages }, (_, index) => {
    // Text is drawn as hex digits, so the content is plain ASCII and its length in characters is
    // the length in bytes that /Length asks for.
    const content = drawPage(title, index + 1, pages)
    const own = firstPage + index * 2
    return [
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${pageWidth} ${pageHeight}] /Resources << /Font << /F ${font} 0 R >> >> /Contents ${own + 1} 0 R >>`,
      `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    ]
  })
  const kids = pageObjects.map((_, index) => `${firstPage + index * 2} 0 R`)
  return joinObjects([
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages} /Kids [${kids.join(' ')}] >>`,
    '<< /Type /Font /Subtype /Type0 /BaseFont /STSong-Light /Encoding /UniGB-UCS2-H /DescendantFonts [4 0 R] >>',
    // Latin letters are half as wide as Chinese ones.
    '<< /Type /Font /Subtype /CIDFontType0 /BaseFont /STSong-Light /CIDSystemInfo << /Registry (Adobe) /Ordering (GB1) /Supplement 2 >> /DW 1000 /W [1 95 500] /FontDescriptor 5 0 R >>',
    '<< /Type /FontDescriptor /FontName /STSong-Light /Flags 4 /FontBBox [-25 -254 1000 880] /ItalicAngle 0 /Ascent 880 /Descent -120 /CapHeight 880 /StemV 93 >>',
    ...pageObjects.flat(),
  ])
}

/** The objects before it are the same in every document. */
const firstPage = 6

function drawPage(title: string, page: number, pages: number): string {
  // 38 characters of 12 points are 456 wide and fit the 467 between the margins. The `u` flag
  // keeps a character from being split, and the empty string leaves a line between paragraphs.
  const lines = paragraphs.flatMap(text => [...(text.match(/.{1,38}/gu) ?? []), ''])
  // PDF measures from the bottom of the page, so the lines go down from 692 in steps of 24 and end
  // above the frame, whose top is at 300.
  return [
    drawText(title, margin, pageHeight - 96, 22),
    `${margin} ${pageHeight - 112} m ${pageWidth - margin} ${pageHeight - 112} l S`,
    ...lines.map((line, index) => drawText(line, margin, pageHeight - 150 - index * 24, 12)),
    `${margin} 120 ${pageWidth - 2 * margin} 180 re S`,
    `0.85 0.9 0.94 rg ${margin + 20} 140 ${pageWidth - 2 * margin - 40} 40 re f 0 g`,
    drawText('节点做法示意', margin + 20, 270, 13),
    drawText(`第 ${page} 页，共 ${pages} 页`, pageWidth / 2 - 50, 60, 11),
  ].join('\n')
}

function drawText(text: string, x: number, y: number, size: number): string {
  // The font's encoding reads two bytes per character, hence four digits: 第 becomes 7b2c. Hex also
  // spares escaping brackets.
  const codes = Array.from(text, character => character.charCodeAt(0).toString(16).padStart(4, '0'))
  return `BT /F ${size} Tf ${x} ${y} Td <${codes.join('')}> Tj ET`
}

/**
 * Notes where each object starts while the file grows, for the table at the end by which readers
 * find them. This counts characters, so the objects must stay ASCII for the places to be right in
 * bytes.
 */
function joinObjects(objects: string[]): Uint8Array {
  let file = '%PDF-1.4\n'
  const places = objects.map((object, index) => {
    const place = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    // An entry must be exactly 20 bytes long, the blank before the line break included. The first
    // object starts after the 9 bytes of the header: 0000000009.
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  // One more than the objects, for the free entry 0 that opens the table.
  const size = objects.length + 1
  const table = `xref\n0 ${size}\n0000000000 65535 f \n${places.join('')}`
  // `file` does not hold the table yet, so its length is the place where the table starts.
  return strToU8(`${file}${table}trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`)
}

// --- Word ----------------------------------------------------------------------------------------------------------------

function makeWordDocument(texts: string[]): Uint8Array {
  const xml = (content: string) => strToU8(`<?xml version="1.0" encoding="UTF-8" standalone="yes"?>${content}`)
  const format = 'http://schemas.openxmlformats.org'
  const word = 'application/vnd.openxmlformats-officedocument.wordprocessingml.document.main+xml'
  const body = texts.map(text => `<w:p><w:r><w:t>${text}</w:t></w:r></w:p>`).join('')
  return zipSync({
    '[Content_Types].xml': xml(
      `<Types xmlns="${format}/package/2006/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Override PartName="/word/document.xml" ContentType="${word}"/></Types>`,
    ),
    '_rels/.rels': xml(
      `<Relationships xmlns="${format}/package/2006/relationships"><Relationship Id="r1" Type="${format}/officeDocument/2006/relationships/officeDocument" Target="word/document.xml"/></Relationships>`,
    ),
    'word/document.xml': xml(
      `<w:document xmlns:w="${format}/wordprocessingml/2006/main"><w:body>${body}</w:body></w:document>`,
    ),
  })
}
