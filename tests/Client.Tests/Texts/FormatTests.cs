namespace Vorn.Tiel.Texts;

using System;
using System.Text;
using SkiaSharp;
using Vorn.Table;
using Vorn.Tiel.HostRender.View;

public sealed class FormatTests
{
    [Theory]
    [InlineData(90061, ETimeUnit.Day, "25H", "1D 1H", "1D")]
    [InlineData(86401, ETimeUnit.Day, "1D", "1D", "1D")]
    [InlineData(3660, ETimeUnit.Day, "61M", "1H 1M", "1H")]
    [InlineData(-125, ETimeUnit.Day, "-125S", "-2M 5S", "-2M")]
    [InlineData(0, ETimeUnit.Day, "0S", "0S", "0S")]
    [InlineData(90061, ETimeUnit.Hour, "1501M", "25H 1M", "25H")]
    public void Times_have_one_or_two_units(int sec, ETimeUnit largest, string one, string two, string rough)
    {
        string Of(ETimeLevel level) => TimeUtility.ConvertTimeToStringFormat(sec, null, level, new StringBuilder(), maxTimeUnit: largest);
        Assert.Equal((one, two, rough), (Of(ETimeLevel.Level1), Of(ETimeLevel.Level2), Of(ETimeLevel.MaxUnitOnly)));
    }

    [Theory]
    [InlineData("{0}時間", "{0}分", "1時間59分")]
    [InlineData("{0}시간", "{0}분", "1시간 59분")]
    public void Only_languages_with_blanks_set_one_between_two_units(string hours, string minutes, string expected) =>
        Assert.Equal(expected, new TimeStringBuilder().Build(7199, null, ETimeLevel.Level2, timeH: hours, timeM: minutes));

    [Fact]
    public void A_countdown_is_written_anew_only_when_its_numbers_change()
    {
        var builder = new TimeStringBuilder();
        var first = builder.Build(7259, "in {0}", ETimeLevel.Level2);
        Assert.Equal("in 2H", first);
        Assert.Same(first, builder.Build(7201, "in {0}", ETimeLevel.Level2));
        Assert.Equal("in 1H 59M", builder.Build(7199, "in {0}", ETimeLevel.Level2));
        Assert.Equal("1H 59M left", builder.Build(7199, "{0} left", ETimeLevel.Level2));
        Assert.Equal("<color=red>!Format Error</color>", builder.Build(7199, "{0", ETimeLevel.Level2));
    }

    [Fact]
    public void Points_in_time_survive_the_way_there_and_back()
    {
        const int spring = 1_774_000_000;
        Assert.Equal(new DateTime(2026, 3, 20, 9, 46, 40), TimeUtility.TimestampToDateTime(spring));
        Assert.Equal(spring, TimeUtility.DateTimeToTimestamp(TimeUtility.TimestampToDateTime(spring)));
        Assert.Equal(spring, TimeUtility.LocalDateTimeToTimestamp(TimeUtility.TimestampToLocalDateTime(spring)));
        var evening = TimeUtility.LocalDateTimeToTimestamp(new DateTime(2026, 1, 2, 21, 0, 0));
        Assert.Equal(
            (false, true, true, false),
            (
                TimeUtility.IsNightTime(evening - 1),
                TimeUtility.IsNightTime(evening),
                TimeUtility.IsNightTime(evening + 12 * 3600 - 1),
                TimeUtility.IsNightTime(evening + 12 * 3600)
            )
        );
    }

    [Theory]
    [InlineData(ELanguageCode.en, "x1,234,567", "999", "0.8", "12.5%", "50.00%", "0.8s")]
    [InlineData(ELanguageCode.de, "x1.234.567", "999", "0,8", "12,5\u202f%", "50,00\u202f%", "0,8\u202fs")]
    [InlineData(ELanguageCode.fr, "x1\u202f234\u202f567", "999", "0,8", "12,5\u202f%", "50,00\u202f%", "0,8\u202fs")]
    [InlineData(ELanguageCode.ja, "x1,234,567", "999", "0.8", "12.5%", "50.00%", "0.8秒")]
    public void Numbers_are_written_in_the_players_way(ELanguageCode language, params string[] texts)
    {
        using var config = LanguageConfig.InstanceAccess = new LanguageConfig();
        config.SetLanguage(language);
        string[] written =
        [
            CanvasExtensions.ToStringCount(1234567, EIntToStringFormat.XNumber),
            Numerals.Write(999),
            Numerals.Write(0.80, 2),
            Numerals.WriteShare(0.125, 1),
            Numerals.WriteEvenShare(0.5),
            Numerals.WriteSeconds(8),
        ];
        Assert.Equal(texts, written);
    }

    [Theory]
    [InlineData(ELanguageCode.en)]
    [InlineData(ELanguageCode.de)]
    [InlineData(ELanguageCode.ru)]
    public void The_battle_can_draw_a_bosss_hit_points_in_the_players_way(ELanguageCode language)
    {
        using var config = LanguageConfig.InstanceAccess = new LanguageConfig();
        config.SetLanguage(language);
        using var picture = new SKBitmap(200, 100);
        using var surface = new SKCanvas(picture);
        var pen = new BattlePen();
        pen.Pen.Surface = surface;
        pen.Write(Numerals.Write(1234), 100, 50, BattlePen.Lettering.Small);
        Assert.Contains(picture.Pixels, static pixel => pixel.Alpha > 0);
    }

    /// <summary>The price of a second is no round number, so prices of long waits lie just above one.</summary>
    [Theory]
    [InlineData("60", 60, 1)]
    [InlineData("60", 1, 1)]
    [InlineData("60", 600, 11)]
    [InlineData("0", 600, -1)]
    [InlineData("free", 600, -1)]
    public void Waiting_has_a_price_in_gems(string hour, int sec, int gems)
    {
        var tables = new TableFacade(new TableSetting("", "0123456789abcdef"), null!);
        tables.GetTableMap().GetTable<TableCommon>().Insert(new tc_common { k = "gem_cost_1h", v = hour });
        Assert.Equal(gems, new TimeConverter(tables).ConvertToGem(sec));
    }
}
