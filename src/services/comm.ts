/** The app's common helpers under one name: `import * as comm from '@/services/comm'`. */
export * from './feedback'
export * from './powerFlow'
export * from './registers'
export * from './validators'
export * from './writers'
