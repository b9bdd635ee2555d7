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
    public void Names_are_short_and_dont_begin_like_a_search(string nick, bool isValid) =>
        Assert.Equal(isValid, NickNameRules.IsValid(nick));
}
