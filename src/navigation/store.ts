import { reactive } from 'vue'
import type { RouteRecordNameGeneric } from 'vue-router'

/** State of the whole app that no key-value store keeps. */
export const store = reactive({
  /** Names of the routes seen, in the order of their first visit; routes without a name count as one. */
  routerChange: [] as RouteRecordNameGeneric[],
  /** Whether the device-type list of the installer portal is open. */
  agentDevice: false,
})
