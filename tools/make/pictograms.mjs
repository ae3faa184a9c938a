// pictograms.txt: one pictogram a line, its name, a tab and the path on a field of 512 by 512. Sorted, for a quick search.
import { readFileSync, writeFileSync } from "node:fs";

export function make(folder) {
  const source = new URL("../../node_modules/@iconify-json/game-icons/icons.json", import.meta.url);
  const { icons } = JSON.parse(readFileSync(source, "utf8"));
  // Its wrist is a corner of the field, which points somewhere, too.
  icons.pointing.body = icons.pointing.body.replace("M18.465 20.182v192.9", "M18.465 94.532v118.55").replace("h-74.35z", "z");
  const lines = Object.keys(icons).sort().map((name) => `${name}\t${icons[name].body.match(/ d="([^"]*)"/)[1]}\n`);
  writeFileSync(`${folder}/pictograms.txt`, lines.join(""));
}
