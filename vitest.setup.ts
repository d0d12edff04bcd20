import { vi } from 'vitest'

// Tests answer `fetch`, also for what goes out in parts.
vi.mock('@/platform/sendInParts', () => ({ sendInParts: (url: string, request: RequestInit) => fetch(url, request) }))
