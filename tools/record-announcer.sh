#!/usr/bin/env bash
# Records the announcer's lines anew. Needs espeak-ng, sox and oggenc; the build does not, since the recordings are kept.
# Each line of lines.txt is "Key=text|another text"; it becomes Key_1.ogg, Key_2.ogg and so on.
set -euo pipefail
cd "$(dirname "$0")/../src/Jorvat.Art/Sounds/Recordings"

# A field radio: a narrow band, squeezed and slightly overdriven.
radio=(gain -12 highpass 320 highpass 320 lowpass 3300 equalizer 1800 1q 4
    compand 0.005,0.08 -60,-60,-40,-22,0,-10 overdrive 6 0 lowpass 3800 rate 16000
    reverse silence 1 0.01 0.3% reverse pad 0.03 0.08 norm -4)

rm -f ./*.ogg
while IFS='=' read -r key texts; do
    IFS='|' read -ra variants <<<"$texts"
    for i in "${!variants[@]}"; do
        espeak-ng -v ru+m3 -s 158 -p 32 --stdout "${variants[i]}" |
            sox -R -V1 -t wav - -t raw -e signed -b 16 - "${radio[@]}" |
            oggenc --quiet --raw --raw-chan 1 --raw-rate 16000 --quality 0 --serial 1 --output "${key}_$((i + 1)).ogg" -
    done
done <lines.txt
