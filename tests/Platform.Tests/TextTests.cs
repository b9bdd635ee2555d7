namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using SkiaSharp;
using Vorn.Tiel.Platform.Text;

public sealed class TextTests
{
    private static readonly TextStyle Style = new(32, SKColors.Black);
    private static readonly TextLimits WithTags = new(HasTags: true);

    [Theory]
    [InlineData("Every |beam, |that |hits, |costs |8,000 |(+96%) |or |12/20.")]
    [InlineData("Gold-|Paket |für |5 |€")]
    [InlineData("Quel |combat ! |« Bravo » : |oui ?")]
    [InlineData("¿Qué |tal? |¡Bien!")]
    [InlineData("Луч — |что-|то |новое")]
    [InlineData("적을 |맞힐 |때마다 |강해집니다.")]
    [InlineData("每|次|攻|击|「命|中」|后，|变|强！|Gold|卡|片")]
    [InlineData("ちょっ|と|チャー|ジ。")]
    [InlineData("แบ่งการ\u200B|ยิง\u200B|แต่ละ |ครั้ง")]
    public void Lines_start_only_where_the_language_allows(string expected)
    {
        var plain = expected.Replace("|", "");
        var marked = new StringBuilder();
        for (var i = 0; i < plain.Length; i++)
            marked.Append(i > 0 && LineBreaks.MayStart(plain, i) ? "|" : "").Append(plain[i]);
        Assert.Equal(expected, marked.ToString());
    }

    [Theory]
    [InlineData("勝ったね！|ライバルは|半分寝てたけど、|勝ちは|勝ち！")]
    [InlineData("シーズンパスを|買うと、|お得な|カードが|3枚もらえる。")]
    [InlineData("你|都|会了。|这个|宝箱，|奖励|你|最初的|胜利。")]
    [InlineData("有|賽季|通行證，|下個|寶箱|自動|解鎖。")]
    public void Lines_without_blanks_start_with_a_phrase_or_a_word_where_there_is_room(string expected)
    {
        var plain = expected.Replace("|", "");
        var marked = new StringBuilder();
        for (var i = 0; i < plain.Length; i++)
            marked.Append(i > 0 && LineBreaks.MayStartPhrase(plain, i) ? "|" : "").Append(plain[i]);
        Assert.Equal(expected, marked.ToString());
    }

    [Fact]
    public void Text_stays_in_its_box_in_all_languages_and_is_cut_only_when_small_letters_have_no_room()
    {
        string[] texts =
        [
            "Splits each shot into three beams. Every beam that hits charges the next one.",
            "빛을 세 갈래로 나눕니다. 적을 맞힐 때마다 다음 빛이 강해집니다.",
            "每次攻击分裂为三束光线。「命中」后，下一束会变得更强！每束都能造成伤害。",
            "แบ่งการยิงแต่ละครั้งออกเป็นสามลำแสงทุกลำแสงที่โดนจะชาร์จลำต่อไปให้แรงขึ้น",
            "Donaudampfschifffahrtsgesellschaftskapitän",
        ];
        foreach (var text in texts)
        foreach (var (width, height, isCut) in new[] { (500, 300, false), (240, 420, false), (240, 60, true), (60, 0, false) })
        {
            var block = new TextBlock(text, Style, new TextLimits(width, height, true, HorizontalAlign.Centre, VerticalAlign.Middle));
            Assert.True(block.Width <= width + 0.5f, $"{text} takes {block.Width} of {width}");
            Assert.True(height == 0 || block.Height <= height + Style.Size * 0.33f, $"{text} takes {block.Height} of {height}");
            Assert.InRange(block.Scale, 0.66f, 1);
            Assert.Equal(isCut, block.IsCut);
        }
    }

    [Theory]
    [InlineData("ใกล้\nปั้น", 4)]
    [InlineData("Über\nÄste", 2)]
    public void A_text_that_is_being_typed_shows_nothing_of_what_is_to_come(string text, int count)
    {
        var beginning = Draw(new TextBlock(text, Style).Beginning(count));
        Assert.Equal(Draw(new TextBlock(text[..count], Style)), beginning);
        Assert.Contains(beginning, static part => part != 0);

        static byte[] Draw(TextBlock block)
        {
            using var picture = new SKBitmap(200, 120);
            using var surface = new SKCanvas(picture);
            block.Draw(surface, 10, 10);
            return picture.Bytes;
        }
    }

    [Fact]
    public void Tags_colour_and_size_letters_and_what_players_write_shows_as_it_stands()
    {
        var plain = Width("abc");
        Assert.Equal(plain, Width("a<color=#FF0000>b</color><color=\"red\">c"), 3);
        Assert.Equal(2 * plain, Width("<size=200%>abc</size>"), 3);
        Assert.True(Width("abc<sprite name=Gold>") > plain + Style.Size);
        Assert.Equal(2, new TextBlock("abc\\nabc", Style, WithTags).LineCount);

        const string typed = "<3 <b>\\n a\\b";
        Assert.Equal(new TextBlock(typed, Style).Width, Width(Markup.Escape(typed)), 3);
        Assert.Equal(1, new TextBlock(Markup.Escape(typed), Style, WithTags).LineCount);
    }

    [Fact]
    public void What_a_text_calls_red_is_lighter_among_white_letters()
    {
        Assert.True(GetRed(SKColors.White).Green > 1.5 * GetRed(SKColors.Black).Green);

        static SKColor GetRed(SKColor ink)
        {
            using var picture = new SKBitmap(60, 120);
            using var surface = new SKCanvas(picture);
            new TextBlock("<color=red>-</color>", new TextStyle(100, ink), WithTags).Draw(surface, 0, 0);
            return picture.Pixels.MaxBy(static pixel => pixel.Alpha);
        }
    }

    [Fact]
    public void The_caret_goes_between_letters_and_never_into_one()
    {
        const string text = "Gö 한글 น้ำ 😀👍🏽!";
        var block = new TextBlock(text, Style);
        var stops = new List<int>();
        for (var i = 0; i <= text.Length; i++)
        {
            var x = block.Caret(i).Left;
            var back = block.IndexAt(x, 10);
            Assert.Equal(x, block.Caret(back).Left);
            if (stops.Count == 0 || stops[^1] != back)
                stops.Add(back);
        }

        Assert.Equal(0, stops[0]);
        Assert.Equal(text.Length, stops[^1]);
        Assert.DoesNotContain(text.IndexOf('น') + 1, stops);
        Assert.DoesNotContain(text.IndexOf("😀", StringComparison.Ordinal) + 1, stops);
    }

    [Fact]
    public void The_shipped_fonts_have_the_letters_of_all_languages_in_every_face()
    {
        var letters = new[]
        {
            (0x20, 0x7E),
            (0xA1, 0x17F),
            (0x400, 0x45F),
            (0xE01, 0xE3A),
            (0x3041, 0x3096),
            (0x30A1, 0x30FC),
            (0x4E00, 0x9FA5),
            (0xAC00, 0xD7A3),
        };
        foreach (var face in Enum.GetValues<Face>())
        {
            var fonts = Fonts.Chain(face);
            var missing = letters
                .SelectMany(l => Enumerable.Range(l.Item1, l.Item2 - l.Item1 + 1))
                .Where(c => fonts.For(c).Font is not { } font || !font.Has(c));
            Assert.Empty(missing.Select(c => $"{face} {c:X4}"));
        }
    }

    [Fact]
    public void A_missing_font_is_reported_once_and_passed_over()
    {
        var reports = new List<string>();
        Action<LogLine> listen = line =>
        {
            if (line.Text.Contains("NoSuchFont"))
                reports.Add(line.Text);
        };
        Log.Written += listen;
        var file = new FontFile("NoSuchFont", (0, 0xFFFF));
        Assert.Null(file.For('a'));
        Assert.Null(file.For('b'));
        Log.Written -= listen;
        Assert.Single(reports);
    }

    private static float Width(string text) => new TextBlock(text, Style, WithTags).Width;
}
