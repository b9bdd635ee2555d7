namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Texts;

/// <summary>The battle is over; and somebody may have given up.</summary>
[ResourceKey("Clip_Game_End")]
public sealed class ClipGameEnd : Presenter<FactionType>
{
    [Part]
    private readonly TextSetter? surrenderNoticeText;

    [Part]
    private readonly TextSetter? outcome;

    [Part]
    private readonly Banner? band;

    /// <summary>Seconds that it stays.</summary>
    public float Duration { get; set; } = 2;

    /// <summary>Whether the player has won; none where partners have only held out as long as they could.</summary>
    public bool? HasWon { get; set; }

    /// <summary>Who has given up a raid or a race, whose results name nobody.</summary>
    public FactionType Leaver { get; set; } = FactionType.Invalid;

    /// <summary>Whether both towers still stand and the hearts that are left have decided: without a word, a defeat would have no reason.</summary>
    public bool IsByHearts { get; set; }

    protected override void OnSetup(FactionType surrender)
    {
        if (surrender == FactionType.Invalid)
            surrender = Leaver;
        outcome.SetTextIfNotNull(
            HasWon switch
            {
                true => "ingame_victory",
                false => "ingame_defeat",
                null => "ingame_game_over",
            }
        );
        band?.Hue = HasWon switch
        {
            true => Theme.Battle,
            false => Theme.Foe,
            null => Theme.Night,
        };
        surrenderNoticeText.SetActiveIfNotNull(surrender != FactionType.Invalid || IsByHearts);
        if (surrender != FactionType.Invalid)
            surrenderNoticeText.SetTextIfNotNull(surrender == FactionType.Enemy ? "ingame_pvp_enemy_surrended" : "ingame_pvp_surrended");
        else if (IsByHearts)
            surrenderNoticeText.SetTextIfNotNull("ingame_pvp_by_hearts");
        Observable
            .Timer(TimeSpan.FromSeconds(Duration), Stage.TimeProvider)
            .Subscribe(this, static (_, clip) => clip.Hide())
            .DisposeOnHide(this);
    }
}
