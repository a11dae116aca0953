import type { PageResult, Result } from '@/services/replies'

/** A page without rows is a refusal, which the list offers to ask again. */
export function withRows<Page extends PageResult<unknown>>(page: Page | null | undefined): Page {
  if (!Array.isArray(page?.rows)) throw new Error('The service sent no page')
  return page
}

export const pageIn = async <Page extends PageResult<unknown>>(request: Promise<Result<Page>>): Promise<Page> =>
  withRows((await request).result)
