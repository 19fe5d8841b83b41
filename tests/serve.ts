import {build, preview} from 'vite'
import type {TestProject} from 'vitest/node'

declare module 'vitest' {
  export interface ProvidedContext {
    url: string
  }
}

/** Builds the app and the gallery once and serves them to all screen tests. */
export default async function serve(project: TestProject) {
  await build({mode: 'gallery', logLevel: 'warn'})
  const server = await preview({
    mode: 'gallery',
    preview: {host: '127.0.0.1', port: 0},
    logLevel: 'warn',
  })
  project.provide('url', server.resolvedUrls?.local[0] ?? '')
  return () => server.close()
}
