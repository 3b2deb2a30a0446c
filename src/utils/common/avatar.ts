const colors = ['#96BB71', '#C6AE8E', '#73BCCD', '#8AAAE3', '#AE9EE5'] as const

/** The background of a letter avatar, drawn anew on every call. */
export const randomAvatarColor = () => colors[Math.floor(Math.random() * colors.length)]!
