/*
 * Builds the app's pictures as SVG text and turns each into an address through `svgAddress` when
 * the module loads. Simple drawings go through `line`, which supplies the 24 by 24 grid, the
 * stroke and its colour, and leaves shapes unfilled. Pictures with several colours or another grid
 * bring their own `svg` element and skip `line`. A colour is written into the picture itself, so
 * the same drawing in two colours takes two calls, as with the accessory in grey and in brown.
 */
import { svgAddress } from '@/utils/common/addresses'

/** The app's own pictures: line drawings on a grid of 24, in the colour of their place. */
const line = (drawing: string, color: string) =>
  svgAddress(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="${color}" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round">${drawing}</svg>`)

/**
 * For what stands in for something absent or broken: a missing photo, a lost connection.
 */
const grey = '#8A8F99'
/**
 * For the ways into and out of the stock in `billingPictures`.
 */
const brown = '#8F5600'
/**
 * For pictures that stand for functions.
 */
const blue = '#116CCA'

/**
 * Path data only, without an element around it, spanning x 6 to 18 and y 3 to 21. It ends closed,
 * so a drawing can go on with another M command: `M11 18h2` adds the short bar at the foot, and
 * the `assistant` picture adds an arrow instead.
 */
const phone = 'M7 3h10a1 1 0 0 1 1 1v16a1 1 0 0 1-1 1H7a1 1 0 0 1-1-1V4a1 1 0 0 1 1-1z'

/** Stands for a function without a picture of its own. */
export const phonePicture = line(`<path d="${phone}M11 18h2"/>`, blue)

/** Machines that go from dealer to dealer. */
export const dealersPicture = svgAddress('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120" width="240" height="240" fill="none" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"><circle cx="60" cy="60" r="58" fill="#fff9"/><g stroke="#343434" fill="#fff"><rect x="24" y="30" width="30" height="54" rx="6"/><rect x="66" y="38" width="30" height="54" rx="6"/></g><path d="M62 23c12-4 22 0 26 8m1-10-1 10-10-1M58 99c-12 4-22 0-26-8m-1 10 1-10 10 1" stroke="#B97C00"/></svg>')

/** Stands for a machine without a photo. */
export const machinePicture = line(`<path d="${phone}M11 18h2"/>`, grey)

/** Stands for an accessory without a picture. */
export const accessoryPicture = line('<path d="M4 15v-3a8 8 0 0 1 16 0v3M4 14.500h2.500a1 1 0 0 1 1 1V19a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1zM20 14.500h-2.500a1 1 0 0 0-1 1V19a1 1 0 0 0 1 1H19a1 1 0 0 0 1-1z"/>', grey)

/** Stands for all functions. */
export const allPicture = line('<path d="M4 4h6v6H4zM14 4h6v6h-6zM4 14h6v6H4zM17 14v6M14 17h6"/>', blue)

/** The ways into and out of the stock. */
export const billingPictures = {
  byHand: line('<path d="M19 10V4a1 1 0 0 0-1-1H6a1 1 0 0 0-1 1v16a1 1 0 0 0 1 1h5M9 8h6M9 12h4M14 20.500l.5-3 5-5 2.5 2.500-5 5z"/>', brown),
  byPhoto: line('<path d="M4 7h3.500l1.500-2.500h6L16.500 7H20a1 1 0 0 1 1 1v10a1 1 0 0 1-1 1H4a1 1 0 0 1-1-1V8a1 1 0 0 1 1-1z"/><circle cx="12" cy="12.800" r="3.500"/>', brown),
  assistant: line(`<path d="${phone}M12 8v7M9 12l3 3 3-3"/>`, brown),
  shanhui: line('<path d="M20 12a8 8 0 1 1-2.500-5.800M18 2.500v4h-4M12.500 8 9.500 12.500h5l-3 4.500"/>', brown),
  fanxing: line('<path d="M10.500 5l2 4.700 5 .5-3.800 3.400 1.100 5-4.300-2.600-4.300 2.600 1.100-5L3.500 10.200l5-.5zM19 3v4M17 5h4"/>', brown),
  accessory: line('<path d="M4 15v-3a8 8 0 0 1 16 0v3M4 14.500h2.500a1 1 0 0 1 1 1V19a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1zM20 14.500h-2.500a1 1 0 0 0-1 1V19a1 1 0 0 0 1 1H19a1 1 0 0 0 1-1z"/>', brown),
  sellMachine: line('<path d="M15 8V4a1 1 0 0 0-1-1H6a1 1 0 0 0-1 1v16a1 1 0 0 0 1 1h8a1 1 0 0 0 1-1v-4M9.500 12H21M18 9l3 3-3 3"/>', brown),
  sellGoods: line('<path d="M4 8V5a1 1 0 0 1 1-1h3M16 4h3a1 1 0 0 1 1 1v3M20 16v3a1 1 0 0 1-1 1h-3M8 20H5a1 1 0 0 1-1-1v-3M8 8.500v7M11 8.500v7M13.500 8.500v7M16 8.500v7"/>', brown),
}

/**
 * Drawn on a grid of 96 with fills of its own, so it can't go through `line`. The corners outside
 * the rounded square stay transparent. The phone is painted over the square, and the Z over the
 * phone.
 */
export const logo = svgAddress('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96"><rect width="96" height="96" rx="22" fill="#FDD345"/><rect x="29" y="16" width="38" height="64" rx="7" fill="#fff" stroke="#343434" stroke-width="4"/><path d="M39 36h18L39 58h18" fill="none" stroke="#343434" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/><path d="M44 71h8" stroke="#343434" stroke-width="3" stroke-linecap="round"/></svg>')

/**
 * The background fills the whole square without rounded corners, so a round avatar has to be
 * clipped where it is shown. The shoulders end at y 46, just above the lower edge.
 */
export const defaultAvatar = svgAddress('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect width="48" height="48" fill="#E9EAEE"/><circle cx="24" cy="19" r="8" fill="#A9AFBA"/><path d="M8 46a16 14 0 0 1 32 0z" fill="#A9AFBA"/></svg>')

/**
 * The arcs stay open because `line` sets no fill. The dot at the bottom is a stroke only .01 long,
 * visible thanks to the round line ends. The last stroke crosses everything out, from the upper
 * left to the lower right.
 */
export const brokenConnection = line('<path d="M2.5 9a14 14 0 0 1 5-3M12 5a14 14 0 0 1 9.5 4M5.5 12.500a9 9 0 0 1 5-2.4M15 11a9 9 0 0 1 3.5 1.500M9 16a4.5 4.5 0 0 1 6 0M12 19.500v.01M4 3l16 18"/>', grey)

/**
 * The order of the shapes is their depth: the shadow, the two sides, the opening, then the flaps
 * over them. Each group sets its own stroke, as the `svg` element has none to inherit. The three
 * yellow strokes are straight lines with no area, so the default black fill doesn't show.
 */
export const emptyBox = svgAddress('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 120"><ellipse cx="80" cy="106" rx="62" ry="8" fill="#F1F2F5"/><g stroke="#C6CAD2" stroke-width="2.5" stroke-linejoin="round"><path d="M40 52 80 66v36L40 86z" fill="#F7F8FA"/><path d="M120 52 80 66v36l40-16z" fill="#ECEEF2"/><path d="M40 52 80 40l40 12-40 14z" fill="#fff"/><path d="M40 52 28 62l40 16 12-12zM120 52l12 10-40 16-12-12z" fill="#fff"/></g><g stroke="#FDD345" stroke-width="3" stroke-linecap="round"><path d="M80 14v12M58 20l5 9M102 20l-5 9"/></g></svg>')

/** Stands for a video. */
export const videoPicture = line('<rect x="3" y="6.500" width="12" height="11" rx="1.500"/><path d="M15 10.500l6-3.500v10l-6-3.500z"/>', grey)

/** Stands for a photo that no longer loads. */
export const brokenPicture = line('<path d="M8 4h11a1 1 0 0 1 1 1v11M17 20H5a1 1 0 0 1-1-1V7M4 16l5-5 3 3M3 3l18 18"/><circle cx="15.500" cy="8.500" r="1.500"/>', grey)
