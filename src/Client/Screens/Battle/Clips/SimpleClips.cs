namespace Vorn.Tiel.UI;

/// <summary>A clip that its layout alone makes: it comes, plays and goes.</summary>
public abstract class SimpleClip : Presenter
{
    protected override void OnSetup() { }
}

/// <summary>A boss steps onto the roads.</summary>
[ResourceKey("Clip_Pvp_Boss_Spawn")]
public sealed class ClipPvpBossSpawnPresenter : SimpleClip;

/// <summary>No more rounds: the first lost heart decides.</summary>
[ResourceKey("Clip_Pvp_Sudden_Death")]
public sealed class ClipPvpSuddenDeathPresenter : SimpleClip;

/// <summary>The time of a race is up.</summary>
[ResourceKey("Clip_Race_Track_End")]
public sealed class ClipRaceTrackEndPresenter : SimpleClip;

/// <summary>From now on units carry bombs.</summary>
[ResourceKey("Clip_Challenge_Bomb")]
public sealed class ClipChallengeBombPresenter : SimpleClip;

/// <summary>News of the battle come late.</summary>
[ResourceKey("Clip_InGame_Packet_Delay")]
public sealed class ClipInGamePacketDelayPresenter : SimpleClip;
