/** Metro has its own way with `import()`, and jest has none. */
module.exports = ({ template, types }) => ({
  visitor: {
    CallExpression(call) {
      if (!types.isImport(call.node.callee)) return
      const [name] = call.node.arguments
      call.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${name}))`)
    },
  },
})
