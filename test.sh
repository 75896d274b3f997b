#!/usr/bin/env bash
# Installs what the tests lack, builds everything and runs the tests. Arguments go to `dotnet test`.
set -euo pipefail
cd "$(dirname "$0")"

# As on most desktops: it has a hand in every Wayland window.
title_bars=libdecor-0-plugin-1-cairo

has() { command -v "$1" >/dev/null; }
has_title_bars() { ! has apt-get || dpkg -s "$title_bars" &>/dev/null; }

install_packages() {
  local packages=(xvfb xauth xdotool openbox pulseaudio weston "$title_bars" libgl1 libgl1-mesa-dri libxi6 libxcursor1 libxrandr2)
  local as_root=()
  [[ $EUID -eq 0 ]] || as_root=(sudo)
  if ! has apt-get || ! has "${as_root[0]:-apt-get}"; then
    echo "The tests need these packages, here by their names in Debian: ${packages[*]}" >&2
    exit 1
  fi
  "${as_root[@]}" apt-get update -qq
  "${as_root[@]}" apt-get install -y -qq --no-install-recommends "${packages[@]}"
}

if [[ "$(uname)" == Linux ]] && ! { has xvfb-run && has xauth && has xdotool && has openbox && has pulseaudio && has weston && has_title_bars; }; then
  install_packages
fi

# The tests sign with the default key, also in a shell that was set up for a hosted game.
unset JORVAT_SIGNING_KEY

dotnet build -c Release
dotnet test -c Release --no-build "$@"
