namespace Vorn.Tiel.Texts;

using System;
using System.IO;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Text;

public sealed class TextSetterTests : StageTest
{
    private const string Red = "<color=\"red\">";

    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private readonly LanguageConfig config;

    public TextSetterTests()
    {
        Write("en", "hello,Hello\nname,{0}, is it you?\nlines,One\\ntwo\nbroken,{0} {\ntime_h,{0} h\n# a remark\n");
        Write("ko", "hello,안녕\ntime_h,{0}시간\n");
        Write("ja", "# nothing yet\n");
        LanguageConfig.InstanceAccess = config = new LanguageConfig(folder);
        config.SetLanguage(ELanguageCode.ko);
    }

    public override void Dispose()
    {
        config.Dispose();
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_text_without_translation_is_shown_in_English_and_named_once()
    {
        var table = config.GetStaticLanguageTable()!;
        Assert.Equal("안녕", table.GetString("hello"));
        Assert.Equal(
            ["Warning: lines isn't translated to ko yet."],
            Logged(() => (table.GetString("lines") + table.GetString("lines")).ToString())
        );
        Assert.Equal("One\ntwo", table.GetString("lines"));
        Assert.Equal("no", table.GetStringOrDefault("nothing", "no"));
        Assert.Equal(["Error: -76009|nothing is not exist on LanguageTable(ko)"], Logged(() => table.GetString("nothing")));

        config.SetLanguage(ELanguageCode.ja);
        table = config.GetStaticLanguageTable()!;
        Assert.Equal(
            ["Warning: Nothing is translated to ja yet."],
            Logged(() => Assert.Equal("HelloOne\ntwo", table.GetString("hello") + table.GetString("lines")))
        );
        Assert.Equal([ELanguageCode.ko, ELanguageCode.en, ELanguageCode.ja], config.Languages);
    }

    [Fact]
    public void Texts_end_before_the_line_does_also_as_Windows_ends_it()
    {
        var table = new LanguageTable(ELanguageCode.en, "hello,Hello\r\nlines,One\\ntwo\r\n");
        Assert.Equal("Hello/One\ntwo", $"{table.GetString("hello")}/{table.GetString("lines")}");
    }

    [Fact]
    public void Labels_say_what_is_missing()
    {
        var (label, setter) = AddLabel();
        string Shown(Action show)
        {
            Logged(show);
            return label.Text;
        }

        Assert.Equal("안녕!", Shown(() => setter.SetText("hello", static text => new(text + "!"))));
        Assert.Equal("1,200, is it you?", Shown(() => setter.SetTextFormat("name", 1200)));
        Assert.Equal("\\<b>Anna\\\\n{1}, is it you?", Shown(() => setter.SetTextFormat("name", "<b>Anna\\n{1}")));
        Assert.Equal("<b>Anna</b>, is it you?", Shown(() => setter.SetTextFormat("name", Markup.Of($"<b>{"Anna"}</b>"))));
        Assert.Equal($"{Red}!sid(nothing)", Shown(() => setter.SetText("nothing", static _ => new("converted"))));
        Assert.Equal($"{Red}!no sid", Shown(() => setter.SetText("")));
        Assert.Equal($"{Red}!formatbroken", Shown(() => setter.SetTextFormat("broken", 1)));
        Assert.Equal((true, "안녕"), (setter.GetOrErrorString("hello", out var text), text));
        LanguageConfig.InstanceAccess = null;
        Assert.Equal($"{Red}!no table", Shown(() => setter.SetText("hello")));
    }

    [Fact]
    public async Task What_is_shown_changes_with_the_texts()
    {
        Stage.Assets.Add("texts/", static code => code == "ko" ? "hello,반가워" : null);
        var (fixedLabel, _) = AddLabel("text @hello");
        var (prepared, preparedSetter) = AddLabel();
        var (name, nameSetter) = AddLabel("text @hello");
        var clock = name.Object.AddComponent(new TextSetterForTime());
        preparedSetter.Set(TextSetter.FromTimeFormat(7300));
        nameSetter.SetRawText("Hello");
        var (greeting, greetingSetter) = AddLabel();
        greetingSetter.SetTextFormat("name", "Anna");
        Assert.Equal(("안녕", "2시간 1M", "Hello"), (fixedLabel.Text, prepared.Text, name.Text));

        await config.Load();
        Assert.Equal(("반가워", "2시간 1M", "Hello"), (fixedLabel.Text, prepared.Text, name.Text));
        Assert.True(config.IsLoaded);
        Assert.Equal("Anna, is it you?", greeting.Text);

        clock.SetText(3725);
        Assert.Equal("1시간 2M", name.Text);
        clock.TimeFormat = ETimeFormat.Digital;
        clock.SetText(3599);
        Assert.Equal("59 : 59", name.Text);
        clock.SetText(3600);
        Assert.Equal("01 : 00 : 00", name.Text);
    }

    [Fact]
    public void The_choice_of_a_language_outlives_the_game()
    {
        var home = UserFolder.Open(folder);
        var first = new LanguageOptionController(config, home);
        Assert.True(first.ChangeLanguageCode(ELanguageCode.ja));
        Assert.False(first.ChangeLanguageCode(ELanguageCode.ja));

        using var next = new LanguageConfig(folder);
        Assert.Equal(ELanguageCode.ja, new LanguageOptionController(next, home).GetLanguageCode());
    }

    private void Write(string code, string text) => File.WriteAllText(Path.Combine(folder, $"{code}.txt"), text);

    /// <summary>Letters as a layout makes them.</summary>
    private (Label, TextSetter) AddLabel(string line = "text")
    {
        var layouts = new Layouts(folder) { TextBinder = TextSetter.Bind };
        layouts.Define("Letters", line);
        var made = Stage.Scenes.Kept.Add(layouts.Build("Letters"));
        return (made.GetComponent<Label>()!, made.GetComponent<TextSetter>() ?? made.AddComponent(new TextSetter()));
    }
}
