/** Starts the app anew, with what is stored. */
export const restart = () => location.reload();
