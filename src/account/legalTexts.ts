import type { MessageKey } from '@/messages'

export type Look = 'heading' | 'subheading' | 'warning' | 'framed' | 'title' | 'indented' | 'tight' | 'right' | 'markup'

interface LegalText {
  /** Message key of its title. */
  title: MessageKey
  /** How many paragraphs it has; their keys count from 1. */
  count: number
  /** The paragraphs that don't look like the others: "19-21 33" are 19, 20, 21 and 33. */
  looks: Partial<Record<Look, string>>
}

export const legalTexts = {
  terms: {
    title: 'terms_and_Conditions',
    count: 149,
    looks: {
      heading: '2 5 15 24 36 72 77 86 91 97 101 104 108 112 118 122 127 129 131 133 136 138 140 142 144 146 148',
      subheading: '6 10',
      warning: '1 26 87-90 95 124-125',
      framed: '37-71',
      title: '37 43 55 62 66 68 70',
      indented: '44 56 63-65 67 69 71',
      tight: '19-21 29-33 79-82 84-85 106-107 116-117',
      right: '94',
      markup: '96 126',
    },
  },
  agreement: { title: 'TermsConditions', count: 94, looks: { title: '2' } },
  Privacy: { title: 'Privacy', count: 47, looks: { title: '1 4 7-8 11 18 31 34 36 44' } },
} satisfies Record<string, LegalText>

export type LegalFamily = keyof typeof legalTexts

const holds = (ranges: string, number: number) =>
  ranges.split(' ').some(range => {
    const [first, last = first] = range.split('-').map(Number)
    return number >= first! && number <= last!
  })

export interface Paragraph {
  /** Message key. */
  key: string
  looks: Look[]
}

export function paragraphs(family: LegalFamily): Paragraph[] {
  const { count, looks }: LegalText = legalTexts[family]
  const entries = Object.entries(looks) as [Look, string][]
  return Array.from({ length: count }, (_, index) => ({
    key: `${family}${index + 1}`,
    looks: entries.filter(([, ranges]) => holds(ranges, index + 1)).map(([look]) => look),
  }))
}
