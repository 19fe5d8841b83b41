import {ErrorBoundary} from './ErrorBoundary.tsx'
import {OmblyApp} from './OmblyApp.tsx'

export const App = () => (
  <ErrorBoundary>
    <OmblyApp />
  </ErrorBoundary>
)
