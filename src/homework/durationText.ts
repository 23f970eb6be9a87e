/** "45秒", "2分5秒", "1时2分5秒" */
export function durationText(seconds: number) {
  const [hours, minutes] = [Math.floor(seconds / 3600), Math.floor((seconds % 3600) / 60)];
  const rest = `${seconds % 60}秒`;
  // Zero minutes stay once there are hours: 3605 gives "1时0分5秒".
  if (hours) return `${hours}时${minutes}分${rest}`;
  return minutes ? `${minutes}分${rest}` : rest;
}
