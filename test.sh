#!/usr/bin/env bash
# Installs what the tests lack, builds everything and runs the tests. Arguments go to `dotnet test`.
set -euo pipefail
cd "$(dirname "$0")"

if [[ "$(uname)" == Linux ]] && ! { command -v xvfb-run && command -v xauth && command -v xdotool; } >/dev/null; then
  as_root=()
  [[ $EUID -eq 0 ]] || as_root=(sudo)
  "${as_root[@]}" apt-get update -qq
  "${as_root[@]}" apt-get install -y -qq --no-install-recommends \
    xvfb xauth xdotool libgl1 libgl1-mesa-dri libxi6 libxcursor1 libxinerama1 libxrandr2
fi

# The tests sign with the default key, also in a shell that was set up for a hosted game.
unset JORVAT_SIGNING_KEY

dotnet build -c Release
dotnet test -c Release --no-build "$@"
