namespace Vorn.Tiel.Rules;

public sealed class NickNameTests
{
    [Theory]
    [InlineData("Eva", true)]
    [InlineData("소나", true)]
    [InlineData("A #\"b", true)]
    [InlineData("E", false)]
    [InlineData("Mirabella X", false)]
    [InlineData("#tag", false)]
    [InlineData("\"Eva\"", false)]
    [InlineData(" Eva", false)]
    [InlineData("   ", false)]
    [InlineData("Eva\u202E", false)] // turns around what follows
    [InlineData("\u3164\u3164", false)] // letters that show nothing
    [InlineData("Eva\uDB40\uDC41", false)]
    [InlineData("Eva \uD83E\uDD94", true)]
    public void Names_can_be_seen_are_short_and_dont_begin_like_a_search(string nick, bool isValid) =>
        Assert.Equal(isValid, NickNameRules.IsValid(nick));

    [Theory]
    [InlineData(" a\u202Eb\u0007\n\u200Bc ", "abc")]
    [InlineData("\uD83D\uDC69\u200D\uD83D\uDC67", "\uD83D\uDC69\u200D\uD83D\uDC67")] // mother and daughter are one picture
    [InlineData("\u200D \u200C", "")]
    public void Others_read_only_what_can_be_seen(string text, string seen)
    {
        Assert.Equal(seen, PlayerTexts.Clean(text));
        var filler = new string('x', 198);
        Assert.Equal(filler, PlayerTexts.Clean(filler + "\uD83D\uDC69\u200D\uD83D\uDC67"));
    }
}
