import {createRoot} from 'react-dom/client'
import {startPhone} from '../platform/start.ts'
import {Gallery} from './Gallery.tsx'

createRoot(startPhone()).render(<Gallery />)
