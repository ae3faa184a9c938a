#!/usr/bin/env bash
# clang-format would change nothing.
set -euo pipefail
cd "$(dirname "$0")/../.."
find src server tests tools bench -name '*.[ch]pp' -print0 | xargs -0 -n 64 -P "$(nproc)" clang-format --dry-run -Werror
