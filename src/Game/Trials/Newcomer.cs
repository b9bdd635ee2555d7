namespace Vorn.Tiel;

using System.Linq;
using System.Numerics;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;
using Vorn.Tiel.Tutorials;

/// <summary>Plays the first lessons as somebody who knows nothing and does what they are shown.</summary>
internal sealed class Newcomer(Stage stage, Hand hand)
{
    private const string Name = "Juno";

    /// <summary>Where an arrow points, somebody who speaks, and the way on from a battle's result.</summary>
    private static readonly string[] Shown = ["passThrough", "closeArea", "closeButton"];

    /// <summary>What says that any tap will do, by its name or the id of its text.</summary>
    private static readonly string[] WaysOn = ["wayOn", "reward_next", "ingame_result_close_btn", "answer_ok", "tutorial_reward_btn"];

    private (Context Battle, TrialPlayer Player)? playing;

    private static LanguageTable? Texts => LanguageConfig.InstanceAccess?.GetStaticLanguageTable();

    private ITutorialModel? Lessons => stage.Contexts.Find(BootStrap.DefaultContext)?.TryResolve<ITutorialModel>();

    /// <summary>How far the player is; none before the login.</summary>
    public EMainTutorialStep? Step => Lessons is { IsLoaded.CurrentValue: true } lessons ? lessons.MainTutorialStep.CurrentValue : null;

    /// <summary>Whether there is no more to learn.</summary>
    public bool IsDone => Step != null && Lessons!.GetIsComplete(ETutorialType.Main);

    /// <summary>Taps where somebody or something shows the way on, if it does. The hand has to be free.</summary>
    public bool TryGoOn()
    {
        var isBattleNext = Step is EMainTutorialStep.Main2010 or EMainTutorialStep.Main6010;
        return TryStay()
            || (Step is null && TryTap("portalGuestLoginButton"))
            || Shown.Any(TryTap)
            || (isBattleNext && TryTap("tutorialPlayButton"))
            || TryTakeName()
            || WaysOn.Any(way => hand.TryTapOn(Texts?.GetStringOrDefault(way, way) ?? way))
            || (isBattleNext && TryTurnToBattles());
    }

    /// <summary>After the lessons: closes what is news, and wants to play.</summary>
    public bool TryBeginDuel() => stage.Contexts.Find("ingame") is null && (TryTap("close") || TryTap("playPvPButton"));

    /// <summary>When the game asks whether to leave.</summary>
    public bool TryStay() => TryTap("keepButton");

    /// <summary>Plays on in a battle, if there is one. To be called once a frame while the hand is free.</summary>
    public void Fight()
    {
        if (stage.Contexts.Find("ingame") is not { } battle)
            return;

        if (playing?.Battle != battle)
            playing = (battle, new TrialPlayer(hand, battle));
        playing.Value.Player.Play();
    }

    /// <summary>From the page with the cards.</summary>
    private bool TryTurnToBattles()
    {
        var services = stage.Contexts.Find("outgame");
        if (
            services?.TryResolve<INavigationOutGameModel>() is not { SelectedType.CurrentValue: ENavigationType.Deck }
            || services.TryResolve<ITutorialHelperOutGame>()?.NavigationBattleMenu is not { Transform: Area way }
        )
            return false;

        hand.Tap(new Vector2(way.CanvasRect.MidX, way.CanvasRect.MidY));
        return true;
    }

    private bool TryTakeName()
    {
        if (Step != EMainTutorialStep.Main7020)
            return false;
        if (TryTap("yesButton"))
            return true;
        if (!hand.CanReach(static part => part.Object.Name == "summitButton", out var done))
            return false;

        if (stage.Focus.Target is TextInput field)
        {
            field.Text = Name; // whatever a blind hand has written before
            hand.Tap(done);
        }
        else
        {
            TryTap("inputField");
        }

        return true;
    }

    private bool TryTap(string name) => hand.TryTap(part => part.Object.Name == name);
}
