/** A Babel plugin that turns `import()` into `require`, as Metro does for phones. Jest runs CommonJS only. */
module.exports = ({ template }) => ({
  visitor: {
    CallExpression(call) {
      if (call.node.callee.type !== 'Import') return;
      call.replaceWith(template.expression.ast`
        Promise.resolve()
          .then(() => require(${call.node.arguments[0]}))
          .then((loaded) => (loaded.__esModule ? loaded : { ...loaded, default: loaded }))
      `);
    },
  },
});
