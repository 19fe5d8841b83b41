import {startPhone} from './platform/start.ts'

startPhone()
