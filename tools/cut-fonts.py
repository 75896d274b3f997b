#!/usr/bin/env python3
"""Cuts the Chinese, Japanese and Korean fonts anew. Needs npm and fontTools; the build does not, since the cuts are kept.

Each keeps its country's common characters, and not only those of the game's texts: players write names and chat.
"""
import pathlib
import subprocess
import tarfile
import tempfile

from fontTools import subset
from fontTools.ttLib import TTFont

VERSION = "0.4.3"
FOLDER = pathlib.Path(__file__).resolve().parent.parent / "src/Jorvat.Scenes/Content/Fonts"


def span(first, last):
    return set(range(first, last + 1))


def standard(encoding, rows=range(1, 95)):
    """The characters in those rows of a national standard of 94 by 94."""
    pairs = (bytes([0xA0 + row, 0xA0 + cell]) for row in rows for cell in range(1, 95))
    return {ord(text) for pair in pairs if len(text := pair.decode(encoding, "ignore")) == 1}


ASCII = span(0x20, 0x7E)
PUNCTUATION = span(0x3000, 0x303F) | span(0xFF01, 0xFF65) | span(0xFFE0, 0xFFE6)
KANA = span(0x3041, 0x30FF) | span(0xFF66, 0xFF9F)
HANGUL = span(0xAC00, 0xD7A3) | span(0x3131, 0x318E)
CUTS = {
    "SC": standard("gb2312"),
    "JP": standard("euc_jp") | KANA,
    "KR": standard("euc_kr", rows=[1, 2]) | HANGUL,
}


def cut(source, characters, target):
    options = subset.Options(hinting=False, layout_features=[], name_IDs=["*"])
    options.drop_tables += ["BASE", "GDEF", "GPOS", "GSUB", "STAT", "gasp", "vhea", "vmtx"]
    font = TTFont(source, recalcTimestamp=False)
    cutter = subset.Subsetter(options)
    cutter.populate(unicodes=characters)
    cutter.subset(font)
    font.save(target)


with tempfile.TemporaryDirectory() as scratch:
    for region, characters in CUTS.items():
        package = f"@expo-google-fonts/noto-sans-{region.lower()}@{VERSION}"
        packed = subprocess.check_output(["npm", "pack", "--silent", package], cwd=scratch, text=True).strip()
        with tarfile.open(pathlib.Path(scratch, packed)) as archive:
            whole = archive.extractfile(f"package/500Medium/NotoSans{region}_500Medium.ttf")
            cut(whole, characters | ASCII | PUNCTUATION, FOLDER / f"NotoSans{region}-Medium.ttf")
            (FOLDER / "NotoSans.LICENCE.txt").write_bytes(archive.extractfile("package/LICENSE_FONT").read())
