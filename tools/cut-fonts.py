#!/usr/bin/env python3
"""Cuts the shipped fonts out of the full ones, so that all twelve languages fit into some 25 MB.

    npm install @expo-google-fonts/{rubik,noto-sans,noto-sans-thai,noto-sans-kr,noto-sans-sc,noto-sans-tc,noto-sans-jp,noto-emoji}
    apt-get install fonttools
    python3 tools/cut-fonts.py node_modules/@expo-google-fonts

One Chinese font holds every Han character. The Japanese and the traditional Chinese fonts hold only those that look different there.
"""

import os
import shutil
import sys

from fontTools.subset import Options, Subsetter
from fontTools.ttLib import TTFont

SOURCE = sys.argv[1]
TARGET = os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "content", "fonts")

BLANKS = {0x20, 0xA0}
LATIN = [(0x20, 0x24F), (0x2000, 0x206F), (0x20A0, 0x20BF), (0x2100, 0x214F), (0x2190, 0x2199), (0x2200, 0x22FF), (0x25A0, 0x27BF)]
CYRILLIC = [(0x400, 0x52F)]
CJK_MARKS = [(0x3000, 0x30FF), (0x31F0, 0x31FF), (0xFF00, 0xFFEF)]
SIGNS = [(0x2010, 0x2027), (0x2030, 0x205E), (0x2100, 0x27BF)]


def span(*ranges):
    return {c for a, b in ranges for c in range(a, b + 1)}


def encoded(codec, rows=None):
    """The Han characters of an older character set; rows limits it to some leading bytes."""
    found = set()
    for c in range(0x4E00, 0xA000):
        try:
            code = chr(c).encode(codec)
        except UnicodeEncodeError:
            continue
        if rows is None or rows[0] <= code[0] <= rows[1]:
            found.add(c)
    return found


def source(family, weight):
    folder = os.path.join(SOURCE, family, weight)
    return os.path.join(folder, next(f for f in os.listdir(folder) if f.endswith(".ttf")))


def outlines(path):
    font = TTFont(path)
    glyphs, cmap = font["glyf"], font.getBestCmap()
    return {c: tuple(glyphs[n].getCoordinates(glyphs)[0]) for c, n in cmap.items()}


def cut(family, weight, name, wanted=None, features=("kern", "liga", "ccmp", "mark", "mkmk", "locl")):
    font = TTFont(source(family, weight))
    options = Options()
    options.hinting = False
    options.layout_features = list(features)
    options.drop_tables += ["vhea", "vmtx", "BASE", "STAT", "gasp", "prep", "DSIG", "meta"]
    options.name_IDs = [0, 1, 2, 4, 6, 13, 14]
    options.notdef_outline = True
    subsetter = Subsetter(options)
    subsetter.populate(unicodes=wanted | BLANKS if wanted is not None else font.getBestCmap().keys())
    subsetter.subset(font)
    path = os.path.join(TARGET, name + ".ttf")
    font.save(path)
    print(f"{os.path.getsize(path) / 1e6:6.2f} MB  {len(font.getBestCmap()):6} characters  {name}")


def different(family, weight, wanted, base):
    own = outlines(source(family, weight))
    return {c for c in wanted if c in own and own[c] != base.get(c)}


def main():
    os.makedirs(TARGET, exist_ok=True)
    for weight, name in (("600SemiBold", "Rubik-SemiBold"), ("900Black", "Rubik-Black"), ("900Black_Italic", "Rubik-BlackItalic")):
        cut("rubik", weight, name, span(*LATIN, *CYRILLIC))

    for weight, name in (("700Bold", "Bold"), ("900Black", "Black")):
        bold = weight == "700Bold"
        cut("noto-sans", weight, f"NotoSans-{name}", span((0x100, 0x3FF), (0x1E00, 0x1EFF), *CYRILLIC, *SIGNS))
        cut("noto-sans-thai", weight, f"NotoSansThai-{name}")
        cut("noto-sans-kr", weight, f"NotoSansKR-{name}", span((0x3000, 0x303F), (0x3130, 0x318F), (0xAC00, 0xD7A3)), ())

        full = outlines(source("noto-sans-sc", weight))
        han = span((0x4E00, 0x9FFF)) if bold else encoded("gb2312")
        kept = {c: o for c, o in full.items() if c in han}
        cut("noto-sans-sc", weight, f"NotoSansSC-{name}", han | span(*CJK_MARKS, *SIGNS), ())

        japanese = encoded("shift_jis") if bold else encoded("euc_jp", (0xB0, 0xCF))
        cut("noto-sans-jp", weight, f"NotoSansJP-{name}", different("noto-sans-jp", weight, japanese, kept) | span(*CJK_MARKS), ())
        traditional = encoded("big5") if bold else encoded("big5", (0xA4, 0xC6))
        cut("noto-sans-tc", weight, f"NotoSansTC-{name}", different("noto-sans-tc", weight, traditional, kept) | span(*CJK_MARKS), ())

    cut("noto-emoji", "700Bold", "NotoEmoji-Bold", None, ("ccmp", "liga"))

    for family, name in (("rubik", "Rubik"), ("noto-sans", "NotoSans"), ("noto-sans-sc", "NotoSansCJK"), ("noto-emoji", "NotoEmoji")):
        shutil.copyfile(os.path.join(SOURCE, family, "LICENSE_FONT"), os.path.join(TARGET, name + "-OFL.txt"))


main()
