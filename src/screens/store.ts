/** A file with a capital first letter, or in a folder `components`, is a part of the screen beside it. */
export default import.meta.glob(['/src/pages-store/**/[a-z]*.vue', '!**/components/**'])
