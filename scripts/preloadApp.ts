import type { OutputBundle, OutputChunk } from 'rolldown'
import type { HtmlTagDescriptor, Plugin } from 'vite'

/** The page's own script waits for the store before it loads the app: the browser fetches that meanwhile. */
export function preloadApp(): Plugin {
  return {
    name: 'preload-app',
    apply: 'build',
    transformIndexHtml: { order: 'post', handler: (_, { chunk, bundle }) => linksTo(chunk!.dynamicImports, bundle!) },
  }
}

function linksTo(chunks: string[], bundle: OutputBundle): HtmlTagDescriptor[] {
  return chunks.flatMap(name => {
    const styles = [...(bundle[name] as OutputChunk).viteMetadata!.importedCss]
    return [link('modulepreload', name), ...styles.map(style => link('stylesheet', style))]
  })
}

function link(rel: string, file: string): HtmlTagDescriptor {
  return { tag: 'link', attrs: { rel, crossorigin: true, href: `./${file}` }, injectTo: 'head' }
}
