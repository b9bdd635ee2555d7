namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>The battle is over; and somebody may have given up.</summary>
[ResourceKey("Clip_Game_End")]
public sealed class ClipGameEnd : Presenter<FactionType>
{
    [Part]
    private readonly TextSetter? surrenderNoticeText;

    /// <summary>Seconds that it stays.</summary>
    public float Duration { get; set; } = 2;

    protected override void OnSetup(FactionType surrender)
    {
        surrenderNoticeText.SetActiveIfNotNull(surrender != FactionType.Invalid);
        if (surrender != FactionType.Invalid)
            surrenderNoticeText.SetTextIfNotNull(surrender == FactionType.Enemy ? "ingame_pvp_enemy_surrended" : "ingame_pvp_surrended");
        Observable
            .Timer(TimeSpan.FromSeconds(Duration), Stage.TimeProvider)
            .Subscribe(this, static (_, clip) => clip.Hide())
            .DisposeOnHide(this);
    }
}
