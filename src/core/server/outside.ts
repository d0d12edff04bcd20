import { outsideHosts } from './settings'

/**
 * Where the app fetches a picture or a package from. Hosts of the setting VITE_OUTSIDE_HOSTS don't let other pages read
 * their files, so the app asks its own server for them; stored and sent addresses stay as they are.
 */
export function outsideAddress(url: string): string {
  const [, host = '', path = ''] = /^(?:https?:)?\/\/([^/?#]+)(.*)$/i.exec(url) ?? []
  const known = host.toLowerCase()
  return outsideHosts.includes(known) ? `${location.origin}/outside/${known}${path}` : url
}
