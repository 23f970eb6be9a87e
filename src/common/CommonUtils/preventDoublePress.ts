/** Runs an action unless another one ran through it just before, on any screen. */
export const preventDoublePress = {
  lastPressTime: 1,
  onPress(action: () => void, gap = 1000) {
    const now = Date.now();
    if (Math.abs(now - this.lastPressTime) <= gap) return;
    this.lastPressTime = now;
    action();
  },
};
