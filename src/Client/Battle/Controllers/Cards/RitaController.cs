namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>
/// Ties itself to a unit of the opponent, which it will turn to stone; a unit with more stars only hangs loosely on it. Marks around it
/// count how often it can do that again.
/// </summary>
public sealed class RitaController : UnitController
{
    /// <summary>So many ticks before its end it is announced.</summary>
    private const int InactiveTick = 1000;

    private readonly ReactiveProperty<(UnitEntity? Unit, bool IsFirm)> connection = new();
    private readonly ReactiveProperty<bool> inactive = new();
    private readonly ReactiveProperty<int> rebirthCount = new();
    private readonly Transform[] link = new Transform[2];
    private string held = "";

    /// <summary>Held from the unit to the other.</summary>
    public string ConnectionVfxId { get; init; } = "";

    /// <summary>The same for one that it can't hold.</summary>
    public string LooseConnectionVfxId { get; init; } = "";

    /// <summary>Held on the other.</summary>
    public string TargetConnectionVfxId { get; init; } = "";

    public string InactiveVfxId { get; init; } = "";

    /// <summary>Ticks that a turn takes.</summary>
    public int LookAtTime { get; init; } = 100;

    public VFXDistributeCircle? VfxDistributeCircle { get; init; }

    public override void Begin()
    {
        base.Begin();
        UntilEnd(connection, other => Connect(other.Unit, other.IsFirm));
        UntilEnd(rebirthCount, ShowRebirths);
        UntilEnd(
            inactive,
            isOn => Hold(InactiveVfxId, isOn && Unit!.Faction == FactionType.Ally && Data?.StateReason == UnitStateReason.GrowUp)
        );
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Unit is not { UnitNewReceived: true } unit || Data is not { } data || Card is not { } card)
        {
            connection.Value = default;
            return;
        }

        var expireTick = data.GetExpireTick();
        if (expireTick == 0 || expireTick - tick > InactiveTick)
            rebirthCount.Value = card.GrowUpArg - data.GetSyncData().SameStarStoneRebirthCnt + 1;
        if (tick < expireTick)
            inactive.Value = expireTick - tick <= InactiveTick;
        var aimed =
            data.ReplaceActionType == ReplaceActionType.None && !IsFrozen && data.TargetUnitInstanceId != 0
                ? WorldObserver.FindCellByUnitInstanceId(data.TargetUnitInstanceId)?.UnitEntity
                : null;
        connection.Value = (aimed, aimed != null && (aimed.UnitData is null || unit.Star >= aimed.Star));
    }

    public override void End()
    {
        (connection.Value, rebirthCount.Value, inactive.Value) = (default, 0, false);
        base.End();
    }

    private void Connect(UnitEntity? other, bool isFirm)
    {
        Hold(held, false);
        Hold(TargetConnectionVfxId, false);
        if (other is null)
            return;

        held = isFirm ? ConnectionVfxId : LooseConnectionVfxId;
        link[0] = Unit!.GetAnchorNode(AnchorType.Shoot, 0).Transform;
        link[1] = other.GetAnchorNode(AnchorType.Hit, 0).Transform;
        Unit!.VFXPlayer?.Play(held, new VFXPlayerParameter { Param = VFXPlayerParam.Pivots, Pivots = link });
        Unit.VFXPlayer?.Play(TargetConnectionVfxId, other.Object, VFXPlayerParameter.Empty);
        Unit.GetController<UnitAnimatorController>()?.SetTrigger(AnimTrigger.Attack01, SetTriggerArg.None);
        if (other.Cell is { } cell)
            Unit.GetController<UnitLookAtController>()?.LookAt(TargetType.Cell, cell.CellIndex, LookAtTime, other.Faction);
    }

    private void ShowRebirths(int count)
    {
        if (VfxDistributeCircle is not { } ring)
            return;

        ring.Object.SetActive(count > 0);
        if (count > 0)
            ring.SetTargetCount(count, 0);
    }
}
