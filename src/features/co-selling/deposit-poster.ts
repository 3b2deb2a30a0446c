import type { DepositPayment } from '@/records/co-selling'
import { svgAddress } from '@/utils/common/addresses'
import { drawPicture, loadPicture, qrCode } from '@/utils/common/drawing'

const background = svgAddress(`<svg xmlns="http://www.w3.org/2000/svg" width="630" height="942" font-family="sans-serif" text-anchor="middle">
<defs><linearGradient id="a" x2="0.4" y2="1"><stop stop-color="#18ACEE"/><stop offset="1" stop-color="#0862BC"/></linearGradient></defs>
<rect width="630" height="942" rx="28" fill="url(#a)"/>
<circle cx="560" cy="60" r="150" fill="#fff" opacity=".08"/><circle cx="40" cy="880" r="200" fill="#fff" opacity=".06"/>
<text x="315" y="92" font-size="36" fill="#fff" opacity=".9">Zelvo同售 · 保证金</text>
<rect x="67" y="256" width="496" height="496" rx="24" fill="#fff"/>
<text x="315" y="826" font-size="30" fill="#fff">扫码缴纳保证金</text>
<text x="315" y="872" font-size="24" fill="#fff" opacity=".75">保存图片后，用微信或支付宝打开</text>
</svg>`)

/** The picture that a dealer pays the deposit with. */
export const drawDepositPoster = ({ payUrl, earnestMoney }: DepositPayment) => drawPicture(630, 942, async (canvas) => {
  const [behind, code] = await Promise.all([loadPicture(background), qrCode(payUrl)])
  canvas.drawImage(behind, 0, 0)
  canvas.drawImage(code, 91, 280, 448, 448)
  canvas.font = 'bold 40px sans-serif'
  canvas.fillStyle = '#FFFFFF'
  canvas.textAlign = 'center'
  canvas.textBaseline = 'middle'
  canvas.fillText(`¥ ${earnestMoney}`, 315, 180)
})
