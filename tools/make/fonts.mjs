// The brush letters of skills and shouts.
import { copyFileSync, mkdirSync } from "node:fs";

export function make(folder) {
  const font = "../../node_modules/@fontsource/ma-shan-zheng/files/ma-shan-zheng-chinese-simplified-400-normal.woff";
  mkdirSync(`${folder}/font`, { recursive: true });
  copyFileSync(new URL(font, import.meta.url), `${folder}/font/brush.woff`);
}
