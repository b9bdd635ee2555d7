namespace Vorn.Tiel.Platform.Text;

using System.Linq;
using SkiaSharp;

/// <summary>Chooses the font of each character. Han characters look as the current language writes them.</summary>
public static class Fonts
{
    private const float Lean = -0.2f;
    private static readonly (int, int) Signs = (0x2010, 0x2BFF);
    private static readonly (int, int)[] Han = [(0x3000, 0x30FF), (0x31F0, 0x31FF), (0x4E00, 0x9FFF), (0xFF00, 0xFFEF)];
    private static readonly (int, int)[] Korean = [(0x3000, 0x303F), (0x3130, 0x318F), (0xAC00, 0xD7A3)];
    private static readonly (int, int)[] Western = [(0, 0x52F), Signs];
    private static readonly (int, int)[] Thai = [(0xE00, 0xE7F)];
    private static readonly (int, int)[] Others = [(0x100, 0x1EFF), Signs];

    private static readonly FontFile Emoji = new("NotoEmoji-Bold", (0x2010, 0x32FF), (0x1F000, 0x1FBFF));
    private static readonly Weight Bold = new("Bold");
    private static readonly Weight Black = new("Black");
    private static readonly FontFile ToRead = new("Rubik-SemiBold", Western);
    private static readonly FontFile ToShout = new("Rubik-Black", Western);
    private static readonly FontFile ToRun = new("Rubik-BlackItalic", Western);

    private static volatile Choice choice = new("en");

    // the letters of a page in Chinese, at all their sizes and with their outlines, fit into it
    static Fonts() => SKGraphics.SetFontCacheLimit(32 << 20);

    /// <summary>The language as its culture is named: "ko", "zh-TW". Texts laid out before keep their letters.</summary>
    public static string Language
    {
        get => choice.Language;
        set => choice = new Choice(value);
    }

    /// <summary>All fonts of a face, the preferred ones first. The same object as long as the language stays.</summary>
    internal static FontChain Chain(Face face) => choice.Chains[(int)face];

    private sealed class Weight(string name)
    {
        public readonly FontFile Thai = new("NotoSansThai-" + name, Fonts.Thai);
        public readonly FontFile Korean = new("NotoSansKR-" + name, Fonts.Korean);
        public readonly FontFile Simplified = new("NotoSansSC-" + name, [.. Han, Signs]);
        public readonly FontFile Traditional = new("NotoSansTC-" + name, Han);
        public readonly FontFile Japanese = new("NotoSansJP-" + name, Han);
        public readonly FontFile Others = new("NotoSans-" + name, Fonts.Others);

        /// <summary>The simplified Chinese font has every Han character; the others hold only what looks different.</summary>
        public FontFile[] InOrder(string language) =>
            language switch
            {
                "ja" => [Thai, Japanese, Simplified, Korean],
                "zh-TW" => [Thai, Traditional, Simplified, Korean],
                "ko" => [Thai, Korean, Simplified],
                _ => [Thai, Simplified, Korean],
            };
    }

    private sealed class Choice
    {
        public readonly string Language;
        public readonly FontChain[] Chains;

        public Choice(string language)
        {
            Language = language;
            var bold = Bold.InOrder(language);
            FontFile[] loud = [.. Black.InOrder(language), .. bold.Skip(1), Black.Others, Emoji];
            Chains = [new(0, ToRead, [.. bold, Bold.Others, Emoji]), new(0, ToShout, loud), new(Lean, ToRun, loud)];
        }
    }
}

/// <summary>The fonts of one face. All but the first, which leans by itself, are slanted by <paramref name="lean"/>.</summary>
internal sealed class FontChain(float lean, FontFile first, FontFile[] others)
{
    public (OpenFont? Font, float Lean) For(int character)
    {
        if (first.For(character) is { } own)
            return (own, 0);

        foreach (var file in others)
            if (file.For(character) is { } font)
                return (font, lean);

        return (first.For('?'), 0);
    }
}
