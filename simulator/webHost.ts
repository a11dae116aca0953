/** The pages that the web host has for installers: with a script and a style of their own, as such pages have. */
export const webPage = (path: string) => `<!doctype html>
<html lang="pt-BR">
<style>body { margin: 0; font: 16px/1.5 system-ui, sans-serif } h1 { font-size: 22px }</style>
<h1>Novo firmware para a linha residencial</h1>
<p>A versão 3.02.11 melhora a leitura do medidor e reduz o tempo de partida pela manhã.</p>
<p>Atualize os inversores dos seus clientes pelo portal, em Inversor.</p>
<p>${path.replace(/[^\w./-]/g, '')}</p>
<script>document.body.textContent = 'Scripts run here'</script>
</html>`
