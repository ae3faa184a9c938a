#!/usr/bin/env bash
# Starts the two programs as ./play does, on a display of their own, and plays from the first window to the town:
#     first_window.sh BUILD_FOLDER
set -euo pipefail
build=$1
home=$(mktemp -d)
port=$((20000 + RANDOM % 20000))
console="$home/console.log"
finish() {
  kill "${client:-}" "${server:-}" "${display:-}" 2>/dev/null || true
  wait 2>/dev/null || true
  rm -rf "$home"
}
trap finish EXIT

export XDG_DATA_HOME="$home" SDL_AUDIODRIVER=dummy ASAN_OPTIONS=detect_leaks=0
mkdir "$home/card-battle"
pages="http://127.0.0.1:$((port + 1))"
cat >"$home/card-battle/settings.json" <<JSON
{ "server_list_url": "$pages/serverlist", "server_list_url_name": "$pages/RecordAccSer/index?",
  "version_status_url": "$pages", "update_url": "$pages/update/" }
JSON

exec {numbers}< <(exec Xvfb -displayfd 1 -screen 0 800x1080x24 2>/dev/null)
display=$!
read -r number <&"$numbers"
export DISPLAY=":$number"
"$build/game_server" "$port" $((port + 1)) >"$home/server.log" 2>&1 &
server=$!
"$build/client" >"$console" 2>&1 &
client=$!

# Until the console has said so.
see() {
  for _ in $(seq 600); do
    grep -q "$1" "$console" && return
    kill -0 "$client" || break
    sleep 0.1
  done
  echo "the client never said \"$1\"; its last lines:"
  tail -n 30 "$console"
  exit 1
}
tap() { # LAYOUT ELEMENT
  local place
  read -ra place < <("$build/draw" place "$1" "$2")
  xdotool mousemove --window "$window" "${place[@]}" mousedown 1
  sleep 0.1
  xdotool mouseup 1
  sleep 0.3
}

see LoginView
window=$(xdotool search --sync --onlyvisible --name "Card battle" | tail -n 1)
sleep 1
tap LoginView LableAccount
xdotool type --delay 40 ann
tap LoginView start
see CreateRoleView
sleep 1
tap CreateRoleView create
see FightScene
sleep 2
tap FightView Button_1 # skips the first battle
see MainScene
sleep 1
emulated=$(cat /proc/"$client"/task/*/stat | awk '/llvmpipe/ { ticks += $14 } END { print ticks + 0 }')
[ "$emulated" -lt 20 ] || { echo "an emulated graphics card worked for $emulated ticks"; exit 1; }
kill "$client"
wait "$client" 2>/dev/null || true
kill "$server"
wait "$server" || { echo "the server ended with an error"; exit 1; }
grep -q '"ann@' "$home/card-battle/game_server.json" || { echo "the player was not saved"; exit 1; }
