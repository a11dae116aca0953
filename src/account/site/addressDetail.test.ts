/*
 * Looks up townships in the bundled list of divisions, by city and county.
 */
import { expect, test } from 'vitest'
import { addressDetail, townshipsOf } from './addressDetail'

test('finds the townships of a county by its city and name', async () => {
  expect((await addressDetail.getAddress('北京市-东城区'))?.[0]).toBe('东华门街道办事处')
  expect((await townshipsOf('湖北省-省直辖县级行政区划-神农架林区'))[0]).toBe('松柏镇')
  // The order and the hyphen matter, and a city outside the list gives undefined, not an error.
  for (const key of ['东城区-北京市', '北京市 东城区', '台北市-大安区']) {
    expect(await addressDetail.getAddress(key)).toBeUndefined()
  }
})
