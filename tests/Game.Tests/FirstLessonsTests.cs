namespace Vorn.Tiel;

using System.Linq;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>A newcomer who knows nothing and does what they are shown.</summary>
public sealed class FirstLessonsTests : Tour
{
    /// <summary>Where an arrow points, and somebody who speaks.</summary>
    private static readonly string[] Shown = ["passThrough", "closeArea"];

    private static readonly string[] WaysOn = ["Tap to go on", "Done", "OK", "Open it!"];

    private bool isNamed;

    protected override bool HasLessons => true;

    private ITutorialModel Lessons => Stage.Contexts.Get("default").Resolve<ITutorialModel>()!;

    private EMainTutorialStep Step => Lessons.MainTutorialStep.CurrentValue;

    [Fact]
    public void Whoever_does_what_is_shown_comes_through_the_first_lessons()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        Tap("portalGuestLoginButton");
        Wait("the lessons", () => Lessons.IsLoaded.CurrentValue);
        Wait("the end of the lessons", GoOn);
    }

    [Fact]
    public void Whoever_loses_before_the_last_lesson_gets_them_all_again()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        Tap("portalGuestLoginButton");
        Wait("the lessons", () => Lessons.IsLoaded.CurrentValue);
        Wait("a lesson", () => GoOn() || Step == EMainTutorialStep.Main1030);
        var lost = Stage.Contexts.Get("ingame");
        lost.Resolve<IPlayerCommand>()!.RequestSurrender();
        Wait("the next battle", () => GoOn() || Stage.Contexts.Find("ingame") is { } next && next != lost);
        Wait("the first lesson", () => GoOn() || Step == EMainTutorialStep.Main1010);
    }

    /// <returns>Whether there is no more to learn.</returns>
    private bool GoOn()
    {
        bool isBattleNext = Step is EMainTutorialStep.Main2010 or EMainTutorialStep.Main6010;
        if (Shown.Any(TryTap) || (isBattleNext && TryTap("tutorialPlayButton")))
            return false;

        if (!isNamed && CanTap("summitButton"))
            TakeName("Juno");
        else if (!WaysOn.Any(TryTapOn) && Stage.Contexts.Find("ingame") is { } battle)
            Fight(battle);
        return Lessons.GetIsComplete(ETutorialType.Main);
    }

    private void TakeName(string name)
    {
        isNamed = true;
        Type("inputField", name);
        Tap("summitButton");
        Tap("yesButton");
    }

    private void Fight(Context battle)
    {
        if (Step == EMainTutorialStep.Main1040 && IsDragShown())
        {
            var finger = new TrialPlayer(new Hand(Stage), battle);
            var board = battle.Resolve<HRMain>()!.GetBoard(FactionType.Ally);
            Drag(finger.PlaceOf(board.FindCell(7)!), finger.PlaceOf(board.FindCell(8)!));
        }

        if (Step is EMainTutorialStep.Main1080 or EMainTutorialStep.Main2020 or EMainTutorialStep.Main6020)
            battle.Resolve<ICheat>()!.CheatWin();
    }

    private bool IsDragShown() => Stage.Scenes.Active.GetComponent<UI.FloatingTargetDragPresenter>() is not null;
}
