namespace Vorn.Tiel;

/// <summary>A part of what <c>--clicks</c> does everywhere.</summary>
public sealed class DoubleClickTests : Tour
{
    [Fact]
    public void Nobody_pays_deletes_or_confirms_with_the_second_click_of_a_double_click()
    {
        using var trial = new DoubleClickTrial(Stage, Frame);
        Assert.Empty(trial.Play(TrialAccount.All[1], 0, static place => place is "options_accounts" or "quests" or "clan_applicants"));
    }
}
