namespace Vorn.Tiel.HostRender.Entity;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <content>
/// Which unit is shown, and which one waits to take its place. The data says what stands on the cell, and what will stand there
/// from a later tick on; that one is made ahead, so that it appears in time. A change that leaves the card as it is needs no
/// second unit: the one that is shown goes on as the next.
/// </content>
public partial class CellEntity
{
    private UnitEntityReference? current;
    private UnitEntityReference? next;

    /// <summary>The data has a new unit here, or another card or star.</summary>
    public void OnUnitNew(UnitData unitData, int activeTick)
    {
        unitNewReceived = default;
        if (next?.Holds(unitData.IdCard, unitData.Star) == true)
        {
            if (current != next)
                current?.Close();
            (current, next) = (next, null);
        }

        if (current?.Holds(unitData.IdCard, unitData.Star) == true)
            current.OnUnitNew();
        unitNewReceived = (unitData.IdCard, unitData.Star, activeTick);
        worldObserver.CardActionSystem?.UpdateSelectSlot();
    }

    /// <summary>Whether the news of such a unit has come already.</summary>
    public bool IsReceivedUnitNewEvent(int idCard, int star, int activeTick) =>
        unitNewReceived.IdCard == idCard && unitNewReceived.Star == star && unitNewReceived.ActiveTick >= activeTick;

    /// <remarks>The order of the steps is what makes units come and go without a gap.</remarks>
    protected override void OnTick(int tick)
    {
        if (Data is not { } data)
            return;

        DropStaleNext(data);
        if (next == null)
            PrepareNext(data, tick);
        ShowPresent(data, tick);
        if (current != null)
            UpdateCurrent(data, tick);
        if (next != null && next != current && next.ActiveTick <= tick)
            Promote();
        current?.Tick(tick);
        next?.Tick(tick);
    }

    /// <summary>Whether the unit stays and only its stars change. Who loses the last one goes.</summary>
    private static bool IsStarChange(UnitStateReason reason, int star) =>
        reason.IsStarChange()
        && (star > 0 || reason is not (UnitStateReason.DecreaseStarAria or UnitStateReason.RemoveStar or UnitStateReason.RemoveStarX2));

    /// <summary>Whether the unit that stands here goes on, if its card is also the next one.</summary>
    private static bool KeepsCard(UnitStateReason reason) =>
        reason.IsStarChange() || reason is UnitStateReason.KillUnit or UnitStateReason.KeikaKillUnit or UnitStateReason.BelialKillUnit;

    private void DropStaleNext(UnitData data)
    {
        if (next == null || next == current || HoldsNext(next, data) || next.Holds(data.IdCard, data.Star))
            return;

        next.Close();
        next = null;
    }

    private static bool HoldsNext(UnitEntityReference reference, UnitData data) =>
        reference.Holds(data.GetSyncData().NextIdCard, data.GetSyncData().NextStar);

    /// <summary>Whether the data will bring this unit with its next step. A copy comes when the one before it goes, not after it.</summary>
    private static bool IsAhead(UnitEntityReference reference, UnitData data) =>
        HoldsNext(reference, data) && reference.ActiveTick == data.GetSyncData().NextActiveTick;

    private void PrepareNext(UnitData data, int tick)
    {
        var nextActiveTick = data.GetNextActiveTick();
        if (tick >= nextActiveTick || (current?.ActiveTick ?? 0) >= nextActiveTick)
            return;

        var record = data.GetSyncData();
        var reason = data.StateReason;
        if (current != null && current.CardId == record.NextIdCard && KeepsCard(reason))
        {
            next = current;
        }
        else if (reason.IsSwitch())
        {
            if (data.IdCard == record.NextIdCard && current?.Star == record.NextStar && current.ActiveTick == record.NextActiveTick)
                return;

            var source = worldObserver.FindCell(data.StateReasonArg, Faction);
            next = Summon(
                record.NextIdCard,
                record.NextStar,
                nextActiveTick,
                source is null ? null : new UnitTransporter(source.Position, Position, source.current)
            );
        }
        else if (reason != UnitStateReason.GrowUp || !data.HasBuffType(BuffType.Freeze))
        {
            next = Summon(record.NextIdCard, record.NextStar, nextActiveTick);
        }

        if (next?.Reason == UnitStateReason.SummonByCard)
            boardEntity.BoardViewData.PlayForeNoticeVFX(next.ReasonArg, cellViewData.Object);
    }

    private void ShowPresent(UnitData data, int tick)
    {
        if (current is { Closed: false } || data.IdCard <= 0 || tick < data.ActiveTick)
            return;

        var expireTick = data.GetExpireTick();
        if (expireTick == 0 || expireTick > tick || expireTick <= data.ActiveTick)
            Replace(data);
    }

    private void UpdateCurrent(UnitData data, int tick)
    {
        var shownTick = worldObserver.TickValue.CurrentValue;
        if (data.GetNextActiveTick() < shownTick && data.GetExpireTick() < shownTick && current!.Unit?.UnitState == UnitState.Expire)
        {
            current.Close();
            current = null;
        }

        if (current != null && data.IdCard > 0 && !current.Holds(data.IdCard, data.Star) && !IsAhead(current, data) && Replace(data))
            current.OnUnitNew();
        if (current?.GetExpireTick() is not (> 0 and var expireTick) || tick < expireTick)
            return;

        if (next == current || IsStarChange(data.StateReason, data.Star))
        {
            var star = data.GetSyncData().NextStar is not 0 and var nextStar ? nextStar : data.Star;
            current.ChangeStar(star, data.StateReason, data.StateReasonArg, data.GetNextActiveTick());
            if (next != current)
                next?.Close();
            next = null;
        }
        else if (!current.Closed)
        {
            if (data.StateReason.IsSwitch())
                current.NotifySwitchBegin();
            current.Close();
            current = null;
        }
    }

    /// <summary>Shows what the data has here: the unit that was made ahead, or a new one. Not while another one is to arrive by a switch.</summary>
    private bool Replace(UnitData data)
    {
        if (next?.Holds(data.IdCard, data.Star) == true)
        {
            Promote();
            return true;
        }

        if (next != null && HoldsNext(next, data) && next.Reason.IsSwitch())
            return false;

        current?.Close();
        current = Summon(data.IdCard, data.Star, data.ActiveTick);
        return true;
    }

    private void Promote()
    {
        if (current != next)
            current?.Close();
        (current, next) = (next, null);
        current!.Select(selected);
    }

    private UnitEntityReference Summon(int cardId, int star, int activeTick, UnitTransporter? transporter = null)
    {
        var reference = new UnitEntityReference(this, worldObserver, inGameModel, floatingPresenterFactory);
        reference.Summon(cardId, star, Data!, activeTick, transporter);
        return reference;
    }
}
