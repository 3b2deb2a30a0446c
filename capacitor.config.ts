import type { CapacitorConfig } from '@capacitor/cli'

const config: CapacitorConfig = {
  appId: 'com.zelvo.manager',
  appName: 'Zelvo管家',
  webDir: 'dist',
  backgroundColor: '#ffffff',
  // The system's log would hold every call to a plugin with its data, passwords included.
  loggingBehavior: 'none',
  plugins: {
    // Dark text on white.
    SystemBars: { style: 'LIGHT', initialViewportFitValueHint: 'cover' },
  },
}

export default config
