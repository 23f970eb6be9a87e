export const stopAudio = () => {};
