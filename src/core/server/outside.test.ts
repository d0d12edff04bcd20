import { expect, test, vi } from 'vitest'
import { outsideAddress } from './outside'

vi.mock('./settings', () => ({ outsideHosts: ['img.example.com', 'files.example.com:8443'] }))

test.each([
  ['https://img.example.com/a/b%20c.png?w=90#top', '/outside/img.example.com/a/b%20c.png?w=90#top'],
  ['http://IMG.example.com/a.png', '/outside/img.example.com/a.png'],
  ['//img.example.com/a.png', '/outside/img.example.com/a.png'],
  ['https://files.example.com:8443/a.zip', '/outside/files.example.com:8443/a.zip'],
])('%s comes through the own server', (url, path) => {
  expect(outsideAddress(url)).toBe(location.origin + path)
})

test.each([
  'https://files.example.com/a.zip',
  'https://img.example.com@evil.example/a.png',
  'https://evil.example/?//img.example.com/a.png',
  '/fileInterface/a.png',
  'photo/20260101093000-12345.jpg',
  'blob:http://localhost/1',
  '',
])('%s stays as it is', url => {
  expect(outsideAddress(url)).toBe(url)
})
