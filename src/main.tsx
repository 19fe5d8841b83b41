import {createRoot} from 'react-dom/client'
import {App} from './app/App.tsx'
import {startPhone} from './platform/start.ts'
import {startUsageStats} from './services/usageStats.ts'
import './text/fonts.ts'

startUsageStats()
createRoot(startPhone()).render(<App />)
