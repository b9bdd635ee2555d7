namespace Vorn.Tiel.Model;

using System;

/// <summary>The server keeps how far the player is in the tutorials.</summary>
public sealed class TutorialTests : ModelTest
{
    [Fact]
    public void A_step_is_reached_when_the_server_says_so()
    {
        using var tutorials = new TutorialModel(Records);
        Assert.False(tutorials.IsLoaded.CurrentValue);
        Tell("""{"list_content":{"@load":[{"content_key":"tutorial_main","step":1095}]}}""");
        Assert.Equal((true, (EMainTutorialStep)1095), (tutorials.IsLoaded.CurrentValue, tutorials.MainTutorialStep.CurrentValue));

        Answer("user/set-content-step", """{"list_content":{"@insert":[{"content_key":"tutorial_league","step":2010}]}}""");
        Run(tutorials.RequestSave(ELeagueTutorialStep.Complete));
        Assert.True(tutorials.GetIsComplete(ETutorialType.League) && !tutorials.GetIsComplete(ETutorialType.Main));

        Answer("user/set-content-step", code: -1);
        Assert.Throws<InvalidOperationException>(() => Run(tutorials.RequestSave(EMainTutorialStep.Complete1)));
        Tell("""{"list_content":{"@load":[{"content_key":"tutorial_main","step":7040}]}}""");
        Assert.Equal((true, 3), (tutorials.GetIsComplete(ETutorialType.Main), tutorials.MainCombatCount.CurrentValue));
    }

    [Theory]
    [InlineData(1099, 0)]
    [InlineData(1100, 1)]
    [InlineData(2039, 1)]
    [InlineData(2040, 2)]
    [InlineData(6039, 2)]
    [InlineData(6040, 3)]
    public void Steps_tell_of_battles(int step, int battles) =>
        Assert.Equal(battles, TutorialStepUtility.GetMainTutorialStepToBattleCount((EMainTutorialStep)step));
}
