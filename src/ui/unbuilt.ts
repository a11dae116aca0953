import { type Component, defineComponent, h } from 'vue'

/** Stands in for a screen that isn't built yet: an empty page with its title, given as a message key. */
export const unbuilt = (title: string) => async (): Promise<Component> => {
  const { default: UnbuiltPage } = await import('./UnbuiltPage.vue')
  return defineComponent({ name: 'UnbuiltScreen', render: () => h(UnbuiltPage, { title }) })
}
