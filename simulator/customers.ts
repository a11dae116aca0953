/** The customers of the installer, by rule: the same thousands at every start, and no list to keep. */
export interface Customer {
  userName: string
  loginName: string
}

export interface CustomerSite {
  /** Place of its owner among the customers. */
  owner: number
  siteName: string
  kilowatts: number
  batterySize: number
  inverterType: number
  /** Four digits that end the numbers of its devices. */
  number: string
}

const siteCount = 2000
const customerCount = 1200

const firstNames =
  'Ana Bruno Carla Diego Elisa Fábio Gisele Heitor Inês João Karina Luís Marta Nelson Olívia Paulo Renata Sérgio Tânia Ulisses Vera Wagner Yara'.split(
    ' ',
  )
const middleNames =
  'Alves Barros Cardoso Dias Esteves Farias Gomes Horta Lacerda Macedo Neves Ortiz Peixoto Queiroz Ramos Sales Teixeira Viana Xavier'.split(
    ' ',
  )
const surnames =
  'Amaral Brito Campos Duarte Freitas Guerra Leal Moura Nunes Paiva Rocha Santos Torres Vargas Assis Bastos Castro'.split(
    ' ',
  )
const kinds = ['Casa', 'Chácara', 'Loja', 'Sítio', 'Padaria', 'Fazenda', 'Residência']
const places =
  'Atibaia Bauru Campinas Diadema Franca Guarulhos Itu Jundiaí Limeira Marília Osasco Santos Valinhos'.split(' ')
const sizes = [3, 5, 6, 8, 5, 10, 15, 6, 25]
const types = [15, 15, 14, 23, 15, 24, 102, 12, 4, 15, 100]

const pick = <Item>(items: readonly Item[], number: number): Item => items[number % items.length]!
const upTo = (count: number) => Array.from({ length: count }, (_, index) => index)
const plain = (text: string) => text.normalize('NFD').replace(/[^\w.@]/g, '')

/** The lists of names have no common divisor, so that no two customers share a whole name. */
export const customers = (): Customer[] =>
  upTo(customerCount).map(index => {
    const names = [pick(firstNames, index), pick(middleNames, index), pick(surnames, index)]
    return { userName: names.join(' '), loginName: plain(`${names.join('.')}@example.com`).toLowerCase() }
  })

export const customerSites = (): CustomerSite[] =>
  upTo(siteCount).map(index => ({
    owner: Math.floor((index * customerCount) / siteCount),
    siteName: `${pick(kinds, index)} ${pick(places, index)} ${index + 1}`,
    kilowatts: pick(sizes, index),
    batterySize: index % 3 ? 0 : 10_000,
    inverterType: pick(types, index),
    number: String(index + 1).padStart(4, '0'),
  }))
