namespace Vorn.Tiel.HostRender.System;

using global::System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Entity;

/// <content>
/// Which unit may act on which. The host decides in the end; this is what the player is shown before, and it agrees in all that cells and
/// cards say.
/// </content>
public sealed partial class CardActionSystem
{
    public static bool CanAction(CellEntity source, CellEntity target, IWorldObserver worldObserver)
    {
        if (!source.CanAction() || !target.CanAction())
            return false;
        if (IsMasked(source, worldObserver))
            return CanMask(source, target, worldObserver);

        return !IsMasked(target, worldObserver) && GetDrag(source, target).Check(source.UnitData!, target.UnitData!) == null;
    }

    /// <summary>Why <see cref="CanAction"/> says no: the text that tells the player.</summary>
    private static string Explain(CellEntity source, CellEntity target, IWorldObserver worldObserver)
    {
        if (!source.CanAction() || !target.CanAction())
            return "ingame_cooltime_msg";
        if (IsMasked(target, worldObserver))
            return "ingame_masked_msg";
        if (IsMasked(source, worldObserver))
            return IsMaskFull(source, worldObserver) ? "ingame_masked_msg"
                : source.Star != target.Star || !GameRuleHelper.IsNeighbourhoodEx(source.CellIndex, target.CellIndex)
                    ? "ingame_mask_move_msg"
                : Masks.HasHandedOn(target.UnitData!, worldObserver.GetTower(source.Faction)!.TowerData!) ? "ingame_mask_worn_msg"
                : "ingame_cooltime_msg";

        return GetDrag(source, target).Check(source.UnitData!, target.UnitData!) switch
        {
            { Kind: DragRefusalKind.OtherGroup } => "ingame_merge_other_msg",
            { Kind: DragRefusalKind.OtherStars } => "ingame_merge_star_msg",
            { Kind: DragRefusalKind.NoEffect } => "ingame_no_effect_msg",
            _ => "ingame_merge_full_msg",
        };
    }

    /// <summary>What dragging one onto the other does, unless a mask is handed on. Both cells have units.</summary>
    private static Drag GetDrag(CellEntity source, CellEntity target) => Drag.Between(source.UnitData!, target.UnitData!);

    /// <returns>0 where no unit with more stars comes of it, or chance decides.</returns>
    private int GetResultStar(CellEntity source, CellEntity target) =>
        source.ConstCard != null && target.ConstCard != null && !IsMasked(source, worldObserver) && GetDrag(source, target).RaisesStar
            ? Math.Min(target.Star + 1, UnitData.MaxStar)
            : 0;

    private static bool IsMasked(CellEntity cell, IWorldObserver worldObserver) =>
        cell.UnitData is { IsMasked: true } && worldObserver.GetSpecialLogicType(cell.Faction) == SpecialLogicType.KeikaMask;

    /// <summary>A mask goes on to an equal neighbour that has none, whatever its card does.</summary>
    private static bool CanMask(CellEntity source, CellEntity target, IWorldObserver worldObserver) =>
        !IsMaskFull(source, worldObserver)
        && Masks.CanHandOn(
            worldObserver.TickValue.CurrentValue,
            source.UnitData!,
            target.UnitData!,
            worldObserver.GetTower(source.Faction)!.TowerData!
        );

    /// <summary>A mask that can't grow any more stays where it is.</summary>
    private static bool IsMaskFull(CellEntity cell, IWorldObserver worldObserver) =>
        worldObserver.GetTower(cell.Faction)?.TowerData?.GetKeikaMask(cell.UnitData!.KeikaMaskId) is not { } mask || !Masks.CanRise(mask);
}
