/** Whether the user has asked the phone for less motion: `still.matches`. */
export const still = matchMedia('(prefers-reduced-motion: reduce)')
