namespace Vorn.Tiel.Texts;

using System;
using System.IO;
using System.Linq;
using Vorn.CommonData.Json;

public sealed class TextCheckTests
{
    [Fact]
    public void Every_text_that_the_game_names_is_written_once_and_translated_whole()
    {
        var root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "Tiel.slnx")))
            root = Path.GetDirectoryName(root) ?? throw new DirectoryNotFoundException("The project's folder is not above the tests.");

        var faults = new TextCheck(root).Faults;
        if (faults.Count > 0)
            Assert.Fail($"{faults.Count} faults (dotnet run tools/check-texts.cs lists them):\n{string.Join('\n', faults)}");
    }

    [Theory]
    [InlineData("""title.SetText("a_b"); title.SetRawText("c_d");""", "a_b")]
    [InlineData("""title.SetTextFormat(isOld ? "a" : ("b"), Get("c_d", "e_f"), "g_h");""", "a b")]
    [InlineData("""string GetNameSid(int x) => x switch { 1 => "a_b", _ => Get("c_d") }; string key = "e_f";""", "a_b")]
    [InlineData("""string HourSid { get; set; } = "a_b"; string key = "c_d"; // "e_f" """, "a_b")]
    [InlineData("""/* " */ label.SetTextIfNotNull("a_b"); Log($"{"c_d"}", '"'); text.SetText("e_f", x => x + "g_h")""", "a_b e_f")]
    public void Ids_are_found_in_code_where_an_id_is_asked_for(string code, string ids) =>
        Assert.Equal(
            ids,
            string.Join(' ', new CodeTexts(typeof(TextSetter).Assembly, typeof(JsonData).Assembly).Find(code).Select(static f => f.Id))
        );
}
