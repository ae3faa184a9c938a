// Runs every maker beside this file: node all.mjs FOLDER. A maker exports make(folder).
import { mkdirSync, readdirSync } from "node:fs";

const folder = process.argv[2];
mkdirSync(folder, { recursive: true });
const here = new URL(".", import.meta.url);
for (const file of readdirSync(here).sort())
  if (file.endsWith(".mjs") && file !== "all.mjs") await (await import(new URL(file, here))).make?.(folder);
