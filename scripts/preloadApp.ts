import type { OutputBundle, OutputChunk } from 'rolldown'
import type { HtmlTagDescriptor, Plugin } from 'vite'

/** The page's own script waits for the store before it loads the app: the browser fetches that meanwhile. */
export function preloadApp(): Plugin {
  return {
    name: 'preload-app',
    apply: 'build',
    transformIndexHtml: { order: 'post', handler: (_, { chunk, bundle }) => linksToApp(chunk!, bundle!) },
  }
}

function linksToApp({ fileName, dynamicImports }: OutputChunk, bundle: OutputBundle): HtmlTagDescriptor[] {
  return dynamicImports.flatMap(name => {
    const { imports, viteMetadata } = bundle[name] as OutputChunk
    const scripts = [name, ...imports.filter(other => other !== fileName)]
    const styles = [...viteMetadata!.importedCss]
    return [
      ...scripts.map(file => link(file, { rel: 'modulepreload' })),
      // The script puts them in place, and hears when they could not be fetched.
      ...styles.map(file => link(file, { rel: 'preload', as: 'style' })),
    ]
  })
}

function link(file: string, attrs: HtmlTagDescriptor['attrs']): HtmlTagDescriptor {
  return { tag: 'link', attrs: { ...attrs, crossorigin: true, href: `./${file}` }, injectTo: 'head' }
}
