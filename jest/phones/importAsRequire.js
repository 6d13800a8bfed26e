/** Babel plugin: turns `import()`, which only Metro supports here, into `require`. */
module.exports = ({ template, types }) => ({
  visitor: {
    CallExpression(call) {
      if (!types.isImport(call.node.callee)) return
      const [name] = call.node.arguments
      call.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${name}))`)
    },
  },
})
