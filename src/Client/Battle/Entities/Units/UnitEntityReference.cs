namespace Vorn.Tiel.HostRender.Entity;

using global::System.Numerics;
using global::System.Threading.Tasks;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.UI;

/// <summary>
/// One unit that a cell shows or is about to show. Its object may still be made when the cell needs it no longer; then it goes back
/// unseen. A closed reference is not used again.
/// </summary>
public sealed class UnitEntityReference(
    CellEntity cell,
    IWorldObserver worldObserver,
    IInGameModel? inGameModel,
    FloatingPresenterFactory? floatingPresenterFactory
) : IFXExtraInfoDefine
{
    /// <summary>So many ticks before a unit acts the windows hear of it.</summary>
    private const int SummonNoticeTick = 600;

    private int reasonArg2;
    private int expireTick;
    private bool selected;
    private bool summonNotified;
    private bool transformNotified;
    private UnitTransporter? transporter;

    /// <summary>The data has told of this card and star.</summary>
    private bool unitNew;

    public int CardId { get; private set; }

    public int Star { get; private set; }

    /// <summary>When the unit begins to act; -1 before the summon and after the close.</summary>
    public int ActiveTick { get; private set; } = -1;

    public UnitStateReason Reason { get; private set; }

    public int ReasonArg { get; private set; }

    public bool Closed { get; private set; }

    /// <summary>Whether it was summoned and not closed since.</summary>
    public bool Valid { get; private set; }

    /// <summary>None until it is made.</summary>
    public UnitEntity? Unit { get; private set; }

    public FXExtraInfo ExtraInfo => cell.Faction == FactionType.Ally ? FXExtraInfo.FactionAlly : FXExtraInfo.FactionEnemy;

    public bool Holds(int cardId, int star) => CardId == cardId && Star == star;

    /// <summary>Has the unit made. A second summon does nothing.</summary>
    public void Summon(int cardId, int star, UnitData unitData, int activeTick, UnitTransporter? transporter)
    {
        if (Valid)
            return;

        Valid = true;
        (CardId, Star, ActiveTick, this.transporter) = (cardId, star, activeTick, transporter);
        (Reason, ReasonArg, reasonArg2) = (unitData.StateReason, unitData.StateReasonArg, unitData.StateReasonArg2);
        unitNew = cell.IsReceivedUnitNewEvent(cardId, star, activeTick);
        var node = cell.ViewData.Node;
        Create(unitData, transporter?.FromPosition ?? node.Position, node.Rotation).FireAndForget();
    }

    public void Close()
    {
        Valid = false;
        Unit?.End();
        Unit = null;
        (CardId, Star, ActiveTick, Reason, ReasonArg) = (0, 0, -1, UnitStateReason.None, 0);
        (unitNew, selected, Closed) = (false, false, true);
    }

    /// <summary>Lifts the unit out before all others, or puts it back among them.</summary>
    public void Select(bool select)
    {
        if (select != selected)
            Unit?.SetLayer(AnchorType.CharacterSelect, LayerOf(select));
        selected = select;
    }

    public void OnUnitNew()
    {
        Unit?.OnUnitNew();
        unitNew = true;
    }

    /// <summary>
    /// 0 while the unit has none that lies ahead of its beginning. The data forgets it as soon as the cell waits for another unit, which may
    /// be before this one was seen to go.
    /// </summary>
    public int GetExpireTick()
    {
        var tick = Unit?.GetExpireTick() ?? 0;
        if (tick > ActiveTick || cell.Data is { IdCard: > 0 })
            expireTick = tick;
        return expireTick > ActiveTick ? expireTick : 0;
    }

    public void ChangeStar(int star, UnitStateReason reason, int reasonArg, int activeTick)
    {
        expireTick = 0;
        if (star != Star)
        {
            (Reason, ReasonArg, Star, ActiveTick) = (reason, reasonArg, star, activeTick);
            if (Unit == null)
                return;

            Unit.ActiveTick = activeTick;
            Unit.ChangeStar(star, reason, 0);
        }
        else if (reason is >= UnitStateReason.IncreaseStarTeddyTgtX1 and <= UnitStateReason.DecreaseStarTeddyTgtX2)
        {
            Unit?.ChangeStar(star, reason, activeTick);
        }
    }

    public void Tick(int tick)
    {
        // whoever comes back finds units that have stood there for long
        var isNew = tick < ActiveTick + SummonNoticeTick;
        if (!summonNotified && tick + SummonNoticeTick >= ActiveTick && worldObserver.IsLocalPlayer(cell.Faction))
        {
            summonNotified = true;
            if (isNew)
                inGameModel?.OnSummonCard(CardId, Reason);
        }

        if (!transformNotified && Reason == UnitStateReason.Transform)
        {
            transformNotified = true;
            if (isNew && reasonArg2 == 0)
                floatingPresenterFactory.ShowFloatingUI<FloatingRandomUnitPresenter, IDeck, int>(
                    cell.ViewData.Node,
                    Vector3.Zero,
                    worldObserver.GetDeck(cell.Faction),
                    CardId,
                    ExtraInfo
                );
        }

        if (Unit == null)
            return;

        if (transporter?.Update(tick, this) == false)
            transporter = null;
        Unit?.Tick(tick);
    }

    /// <summary>The unit has arrived by a switch; only now its buffs show.</summary>
    public void SwitchComplete()
    {
        Unit?.SwitchComplete();
        Activate();
    }

    /// <summary>The unit is about to be taken away by a switch.</summary>
    public void NotifySwitchBegin() => Unit?.Notify(NotifyEvent.SwitchBegin);

    private static int LayerOf(bool selected) => selected ? Layer.CharacterSelectLayerMask : Layer.CharacterLayerMask;

    private async Task Create(UnitData unitData, Vector3 position, Quaternion rotation)
    {
        var isTransported = transporter != null;
        var made = await worldObserver.UnitEntityFactory.CreateUnit(cell, CardId, Star, unitData, position, rotation, cell.Faction);
        if (made == null)
            return;

        if (!Valid)
        {
            made.Disconnect();
            made.End();
            return;
        }

        Unit = made;
        made.SetLayer(AnchorType.CharacterSelect, LayerOf(selected));
        if (unitNew)
            made.OnUnitNew();
        if (!isTransported)
            Activate();
        made.ActiveTick = ActiveTick;
    }

    private void Activate()
    {
        Unit?.GetController<HRUnitBuffController>()?.Activate();
        Unit?.GetController<VFXStateController>()?.Activate();
    }
}
