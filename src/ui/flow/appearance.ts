/*
 * Gives each node of the flow picture its caption and its drawing. Both tables are keyed by
 * `FlowNode`, so a node added there fails to compile until it has an entry in each. The gear is
 * extra: it has an outline but no caption.
 */
import type { MessageKey } from '@/messages'
import type { FlowNode } from './layouts'

/**
 * Message keys, not texts: they still have to be translated where they are shown. Some differ from
 * the name of the node, such as `Feedin` for the grid.
 */
export const labels: Readonly<Record<FlowNode, MessageKey>> = {
  pv: 'Solar',
  battery: 'Battery',
  inverter: 'Inverter',
  grid: 'Feedin',
  load: 'loadGenerator',
  charger: 'EVCharger',
  otherLoads: 'OtherLoads',
}

/** Outlines in a square of 24 units. */
export const icons: Readonly<Record<FlowNode | 'gear', string>> = {
  pv: 'M5 13h14l2.5 8h-19ZM12 13v8M4 17h16M8 10a4 4 0 0 1 8 0M12 2.5V4M5.5 4.5l1 1M18.5 4.5l-1 1M3.5 10H5M19 10h1.5',
  battery:
    'M7.5 5.5h9a1.5 1.5 0 0 1 1.5 1.5v13a1.5 1.5 0 0 1-1.5 1.5h-9A1.5 1.5 0 0 1 6 20V7a1.5 1.5 0 0 1 1.5-1.5ZM10 5.5v-3h4v3M12.7 9l-2.9 4.7h4.4L11.3 18.4',
  inverter:
    'M6 3.5h12A2.5 2.5 0 0 1 20.5 6v12a2.5 2.5 0 0 1-2.5 2.5H6A2.5 2.5 0 0 1 3.5 18V6A2.5 2.5 0 0 1 6 3.5ZM7 12c1.7-4.5 3.3-4.5 5 0s3.3 4.5 5 0',
  grid: 'M9.5 2.5h5L18 21.5M9.5 2.5 6 21.5M4 7.5h16M5 12.5h14M8.6 7.5l7.7 5M15.4 7.5l-7.7 5M7.6 13l9.6 8M16.4 13l-9.6 8',
  load: 'M2.5 12 12 3.5l9.5 8.5M5 10v10.5h14V10M10 20.5v-6h4v6',
  charger:
    'M4.5 21V5A2.5 2.5 0 0 1 7 2.5h5A2.5 2.5 0 0 1 14.5 5v16M3 21.5h13M10.2 6.5 7.7 11h3.6l-2.5 4.5M14.5 12H16a1.5 1.5 0 0 1 1.5 1.5v3a1.7 1.7 0 0 0 3.4 0V8.5L18 5.5',
  otherLoads: 'M9 2.5V8M15 2.5V8M6 8h12v3a6 6 0 0 1-12 0ZM12 17v4.5',
  gear: 'M12 5.5a6.5 6.5 0 1 0 0 13 6.5 6.5 0 0 0 0-13ZM12 10a2 2 0 1 0 0 4 2 2 0 0 0 0-4ZM12 2v3.5M12 18.5V22M2 12h3.5M18.5 12H22M4.9 4.9l2.5 2.5M16.6 16.6l2.5 2.5M4.9 19.1l2.5-2.5M16.6 7.4l2.5-2.5',
}
