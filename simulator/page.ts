import { networksInReach } from './phone.ts'
import type { Phone, World } from './world.ts'

const capitalised = (word: string) => word[0]!.toUpperCase() + word.slice(1)

/** A page for people: which Wi-Fi the simulated phone has joined, and what the devices were told. */
export function controls(world: World) {
  const device = (network: string) =>
    world.devices.find(({ registrationNumber }) => network === `Wifi_${registrationNumber}`)
  const networks = networksInReach(world).map(network => {
    const behind = device(network)
    const label = behind ? `${network} · ${capitalised(behind.family)} ${behind.serial}` : network
    const checked = network === world.phone.network ? 'checked' : ''
    return `<label><input type="radio" name="network" value="${network}" ${checked}> ${label}</label>`
  })
  const option = (name: 'photosAllowed' | 'staysHome', label: string) =>
    `<label><input type="checkbox" name="${name}" ${world.phone[name] ? 'checked' : ''}> ${label}</label>`
  const choice = (name: keyof typeof states, label: string) => {
    const options = Object.entries(states[name]).map(
      ([state, text]) => `<option value="${state}" ${state === world.phone[name] ? 'selected' : ''}>${text}</option>`,
    )
    return `<label>${label}: <select name="${name}">${options.join('')}</select></label>`
  }
  const writes = world.writes.map(write => `<li><code>${asText(JSON.stringify(write))}</code></li>`)
  return `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<link rel="icon" href="data:,">
<title>Simulated world</title>
<style>
  body { font: 16px/1.5 system-ui, sans-serif; max-width: 40rem; margin: 2rem auto; padding: 0 1rem; color: #222 }
  label { display: block; padding: 0.25rem 0 }
  li { overflow-wrap: anywhere }
</style>
<h1>Simulated world</h1>
<form>
<h2>The phone</h2>
${choice('location', 'It lets the app know where it is')}
${option('photosAllowed', 'It lets the app save pictures')}
${option('staysHome', 'It goes back home from a network without internet')}
${choice('bluetooth', 'Its Bluetooth')}
<p><a href="../#/bluetoothlist">Inverters in reach of its Bluetooth</a></p>
<h2>Wi-Fi of the phone</h2>
<p>A dongle answers only while the phone has joined its access point.</p>
${networks.join('\n')}
</form>
<h2>What devices were told</h2>
<ol>${writes.join('\n')}</ol>
<script>
  document.querySelector('form').addEventListener('change', ({ target: { name, type, checked, value } }) =>
    fetch('phone', { method: 'POST', body: JSON.stringify({ [name]: type === 'checkbox' ? checked : value }) }))
</script>
</html>`
}

const states: { [Name in 'location' | 'bluetooth']: Readonly<Record<Phone[Name], string>> } = {
  location: { precise: 'exactly', approximate: 'roughly', refused: 'not at all' },
  bluetooth: {
    on: 'on',
    refused: 'not allowed to the app',
    off: 'switched off',
    missing: 'it has none',
    withoutLocation: 'on, but the location is off',
  },
}

const asText = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
