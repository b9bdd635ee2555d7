namespace Vorn.Tiel.HostRender.Entity;

using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.UI;

/// <summary>Shows an item that a player has brought, and asks the host to use it. Its id is its place.</summary>
public sealed class UsableEntity(IPlayerCommand command, IWorldObserver worldObserver, ISystemMessage? systemMessage)
    : HRDataEntity<UsableData>(useTimeLine: false, useSyncValue: false),
        IUsable,
        ISelectUnitListener
{
    private readonly ReactiveProperty<int> usableId = new();
    private readonly ReactiveProperty<int> stack = new();
    private readonly ReactiveProperty<int> lockTick = new();
    private readonly ReactiveProperty<int> typeUsableCoolTime = new();

    public ReadOnlyReactiveProperty<int> UsableId => usableId;

    public ReadOnlyReactiveProperty<int> Stack => stack;

    public ReadOnlyReactiveProperty<int> LockTick => lockTick;

    public ReadOnlyReactiveProperty<int> TypeUsableCoolTime => typeUsableCoolTime;

    public bool IsEmpty() => Data is { } data && (data.IdUsable == 0 || data.Stack == 0);

    /// <summary>The host has told something new of it.</summary>
    public void Refresh()
    {
        if (Data is not { } data)
            return;

        usableId.Value = data.IdUsable;
        stack.Value = data.Stack;
        typeUsableCoolTime.Value = data.ConstUsable?.UsableTypeCoolTime ?? 0;
    }

    public void RequestUseUsable()
    {
        if (Data is not { Stack: > 0 } data || worldObserver.GetBoard(Faction).BoardState.CurrentValue == BoardEntity.State.SelectUnit)
            return;

        if (worldObserver.TickValue.CurrentValue < lockTick.Value)
            systemMessage?.ShowMessage("ingame_cooltime_msg");
        else if (Faction != FactionType.Ally)
            return;
        else if (data.ConstUsable?.UsableType == UsableType.StarUp && !worldObserver.CardActionSystem.HasUnit(true, CanGainStar))
            systemMessage?.ShowMessage("ingame_no_unit_msg");
        else if (data.ConstUsable?.UsableType == UsableType.StarUp)
            worldObserver.CardActionSystem.WaitUnitSelect(this, true, CanGainStar);
        else
            command.WhenTaken(() => command.RequestUseUsable(Id, data.Sn, 0, 0));
    }

    public void OnSelectUnit(CellEntity cell)
    {
        if (Data is { } data && Faction == FactionType.Ally)
            command.RequestUseUsable(Id, data.Sn, cell.Id, cell.Faction == Faction ? 0 : 1);
    }

    private static bool CanGainStar(UnitEntity unit) => unit.UnitData is { } data && GameRuleHelper.CanGainStar(data);

    protected override void OnConnected(UsableData data)
    {
        base.OnConnected(data);
        Refresh();
    }

    protected override void OnTick(int tick)
    {
        base.OnTick(tick);
        lockTick.Value = Data is { Stack: > 0, ConstUsable: { } item } data ? data.Upper.GetUsableTypeLockTick(item.UsableType) : 0;
    }
}
