/*
 * Finds the path of a Chromium in three steps: the CHROMIUM variable, a search by the shell, and
 * an installation followed by a second search. The process ends with code 1 when none of them
 * yields a path.
 */
import { spawnSync } from 'node:child_process'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
const macChrome = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome'

const find = () => {
  // When no name is found, the last `command -v` fails and so does the loop, which lets the `ls`
  // after `||` try the macOS path.
  const onPath = `for name in ${names.join(' ')}; do command -v $name && break; done`
  const { stdout } = spawnSync('sh', ['-c', `${onPath} || ls '${macChrome}'`], { encoding: 'utf8' })
  return stdout?.split('\n')[0]
}

/** The path of a Chromium: the setting's, the system's, or one installed through the system's packages. */
export function browserPath() {
  const path = process.env.CHROMIUM || find()
  if (path) return path
  // Windows has no `getuid`, hence the optional call. A missing apt-get shows in `error`, as
  // spawnSync doesn't throw for it.
  if (process.getuid?.() === 0 && !spawnSync('apt-get', ['--version']).error) {
    console.log('Installing Chromium …')
    const install = 'apt-get update -qq && apt-get install -y -qq chromium fonts-noto-cjk'
    spawnSync('sh', ['-c', `${install} > /dev/null`], {
      stdio: 'inherit',
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    })
  }
  const installed = find()
  if (installed) return installed
  console.error('Please install Chromium and put it on the PATH, or name its path in CHROMIUM.')
  process.exit(1)
}
