// Runs before the app, in engines that can't run it: nothing here may be newer than they are.
// These colours came with Chrome 111, which the app is built for. An engine's version number says less:
// the web views of some phone makers count their own.
if (!CSS.supports('color', 'oklch(0 0 0)'))
  location.replace('/old-engine.html')
