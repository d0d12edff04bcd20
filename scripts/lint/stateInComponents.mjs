// Lint rule: a module of a screen holds nothing that changes. Two windows may show the same page, and a window that is
// opened afresh must start afresh, so state lives in the component (`<script setup>`) or in a composable's function.

const stateMakers = /^(ref|shallowRef|customRef|reactive|shallowReactive|Map|Set|WeakMap|WeakSet)$/

export default {
  meta: {
    type: 'problem',
    schema: [],
    messages: { state: 'Module variables of a screen never change: keep `{{name}}` in the component.' },
  },
  create(context) {
    const setup = setupRange(context)
    const check = declaration => {
      if (setup && declaration.range[0] >= setup[0] && declaration.range[1] <= setup[1]) return
      for (const { id, init } of declaration.declarations)
        if (declaration.kind !== 'const' || stateMakers.test(init?.callee?.name))
          context.report({ node: id, messageId: 'state', data: { name: context.sourceCode.getText(id) } })
    }
    return {
      'Program > VariableDeclaration': check,
      'Program > ExportNamedDeclaration > VariableDeclaration': check,
    }
  },
}

/** What stands in `<script setup>` belongs to one component, although it looks like a module. */
function setupRange({ sourceCode }) {
  const page = sourceCode.parserServices.getDocumentFragment?.()
  const isSetup = ({ name, startTag }) =>
    name === 'script' && startTag.attributes.some(attribute => attribute.key.name === 'setup')
  return page?.children.find(element => element.type === 'VElement' && isSetup(element))?.range
}
