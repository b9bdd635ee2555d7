namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.FX;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.UI;

/// <summary>Shows one card of a deck: its power and price as predicted, its stars on the board and its skill.</summary>
public class SlotEntity : HRDataEntity<SlotData>, IInGameUnitCardSlot
{
    private const int PowerUpCoolTick = 600;

    private readonly SyncValue<int> power = new(HostRenderConst.SyncValueTick);
    private readonly SyncValue<int> powerUpCost = new(HostRenderConst.SyncValueTick);
    private readonly ReactiveProperty<float> powerUpCoolTimeRate = new();
    private readonly ReactiveProperty<int> totalStarCount = new();
    private readonly ReactiveProperty<int>[] transformStarCounts = [new(), new(), new()];
    private readonly int[] transformCardIds = new int[3];
    private readonly Subject<int> onUseCardSkill = new();
    private readonly ReactiveProperty<int> cardSkillManaCost = new();
    private readonly ReactiveProperty<int> cardSkillActiveTick = new();
    private readonly IWorldObserver worldObserver;
    private int nextPowerUpTick;

    /// <param name="data">None for a place without a card.</param>
    public SlotEntity(FactionType faction, int index, SlotData? data, IWorldObserver worldObserver)
        : base(useTimeLine: false, useSyncValue: true)
    {
        this.worldObserver = worldObserver;
        Setup(faction, index);
        this.AddSyncValue(power);
        this.AddSyncValue(powerUpCost);
        if (data != null)
        {
            (CardId, Level) = (data.IdCard, data.Lv);
            CardCoolTimeProperty = worldObserver.CreateOrGetCoolTimeProperties(faction, CardId);
            SetHostPower(data.Power);
            Connect(data);
        }

        Begin();
    }

    public int CardId { get; }

    public int Level { get; }

    public bool SpecialRuneEquipped { get; private set; }

    public int Grade => ConstCard?.Grade ?? 0;

    public ReadOnlyReactiveProperty<int> Power => power.ValueAsObservable();

    public ReadOnlyReactiveProperty<int> PowerUpCost => powerUpCost.ValueAsObservable();

    public int MaxPower => SlotData.MaxPower;

    public ReadOnlyReactiveProperty<float> PowerUpCoolTimeRate => powerUpCoolTimeRate;

    public ReadOnlyReactiveProperty<int> TotalStarCount => totalStarCount;

    public ReadOnlyReactiveProperty<int> TotalStarCount00 => transformStarCounts[0];
    public ReadOnlyReactiveProperty<int> TotalStarCount01 => transformStarCounts[1];
    public ReadOnlyReactiveProperty<int> TotalStarCount02 => transformStarCounts[2];
    public int TransformCardId00 => transformCardIds[0];
    public int TransformCardId01 => transformCardIds[1];
    public int TransformCardId02 => transformCardIds[2];

    public CardCoolTimeProperty? CardCoolTimeProperty { get; }

    public ReadOnlyReactiveProperty<int> CardSkillManaCost => cardSkillManaCost;

    public ReadOnlyReactiveProperty<int> CardSkillActiveTick => cardSkillActiveTick;

    public CardSkillType CardSkillType => ConstCard?.CardSkill.CardSkillType ?? 0;

    public int CardSkillCoolTime => Data?.CardSkillCoolTime ?? 0;

    public Observable<int> OnCardSkill => onUseCardSkill;

    public UnitBuffType UnitBuffType => ConstCard?.UnitBuffType ?? 0;

    public CombineActionType CombineActionType => ConstCard?.CombineActionType ?? 0;

    public ConstCard? ConstCard => Data is { } data ? ConstCard.GetData(data.RuleType, CardId, ConstCard.DefaultLv) : null;

    public ESlotInGameCardState State
    {
        get
        {
            var mana = worldObserver.GetWorld(Faction).Mana.Value;
            var state = ESlotInGameCardState.None;
            if (power.Value >= MaxPower || IgnoresPower)
                state |= ESlotInGameCardState.MaxPower;
            if (IsPoweringUp || powerUpCoolTimeRate.Value > 0)
                state |= ESlotInGameCardState.CoolTime;
            if (mana >= powerUpCost.Value)
                state |= ESlotInGameCardState.SufficientMana;
            if (worldObserver.GetBoard(Faction).BoardState.CurrentValue == BoardEntity.State.SelectUnit)
                state |= ESlotInGameCardState.UnitSelect;
            if (worldObserver.TickValue.CurrentValue < cardSkillActiveTick.Value)
                state |= ESlotInGameCardState.CardSkillCollTime;
            if (mana >= cardSkillManaCost.Value)
                state |= ESlotInGameCardState.CardSkillSufficientMana;
            if (
                power.Value >= MaxPower
                && CardSkillType != CardSkillType.None
                && worldObserver.GetPlayer(Faction)?.PlayerData?.World.Board is { } board
                && !GameRuleHelper.CanUseCardSkill(board, ConstCard!, worldObserver.TickValue.CurrentValue)
            )
                state |= ESlotInGameCardState.CardSkillNoUnit;
            return state;
        }
    }

    public bool CanPowerUp =>
        (
            State
            & (
                ESlotInGameCardState.SufficientMana
                | ESlotInGameCardState.MaxPower
                | ESlotInGameCardState.CoolTime
                | ESlotInGameCardState.UnitSelect
            )
        ) == ESlotInGameCardState.SufficientMana;

    public bool CanUseCardSkill =>
        (
            State
            & (
                ESlotInGameCardState.MaxPower
                | ESlotInGameCardState.CardSkillSufficientMana
                | ESlotInGameCardState.CardSkillCollTime
                | ESlotInGameCardState.CardSkillNoUnit
                | ESlotInGameCardState.UnitSelect
            )
        ) == (ESlotInGameCardState.MaxPower | ESlotInGameCardState.CardSkillSufficientMana);

    /// <summary>Champions need all their power for their skill, too.</summary>
    public bool IgnoresPower => ConstCard is { GrowsWithPower: false, CardSkill.CardSkillType: CardSkillType.None };

    private bool IsPoweringUp => power.HostValue != power.Value || Data?.HasNext() == true;

    /// <summary>Foretells what the request will bring.</summary>
    public void OnRequestPowerUp(int tick)
    {
        power.SetClientValue(power.Value + 1, tick);
        powerUpCost.SetClientValue(GetCost(power.Value), tick);
        nextPowerUpTick = tick + PowerUpCoolTick;
    }

    public override void OnEvent(IHREvent hrEvent)
    {
        base.OnEvent(hrEvent);
        if (hrEvent is HREventRefreshUnit)
            CountStars();
        else if (hrEvent is HREventOnSyncScheduleData { ScheduleData: var schedule } planned && planned.Faction == Faction)
            if (schedule.EventType == (int)HostMsgType.ScheduleCardSkill)
                onUseCardSkill.OnNext(((ScheduleCardSkill)SyncDataUtils.Create(HostMsgType.ScheduleCardSkill, schedule.EventData)!).IdCard);
    }

    public override string ToString() =>
        $"slot id : {Id} card id : {CardId} level : {Level} power : {power.Value} power up cost : {powerUpCost.Value}";

    protected override void OnConnected(SlotData data)
    {
        base.OnConnected(data);
        this.Hear<HREventRefreshUnit>().DisposeOnDisconnect(this);
        this.Hear<HREventOnSyncScheduleData>().DisposeOnDisconnect(this);
        SpecialRuneEquipped = worldObserver.GetPlayer(Faction)?.PlayerData?.World.HasSpecialRune(CardId) == true;
        if (ConstCard is { SummonActionType: SummonActionType.Transform } card)
            (transformCardIds[0], transformCardIds[1], transformCardIds[2]) = (CardId, card.SummonActionArg2, card.SummonActionArg5);
    }

    protected override void OnDisconnected(SlotData? data)
    {
        base.OnDisconnected(data);
        (SpecialRuneEquipped, nextPowerUpTick) = (false, 0);
    }

    protected override void OnTick(int tick)
    {
        if (Data is not { } data)
            return;

        if (power.HostValue != data.Power)
        {
            SetHostPower(data.Power);
            if (Faction == FactionType.Enemy)
                CommonSFXDefines.Play("power_up", FXExtraInfo.FactionEnemy);
        }

        powerUpCoolTimeRate.Value = Math.Max(0, (nextPowerUpTick - tick) / (float)PowerUpCoolTick);
        CardCoolTimeProperty?.OnTick(tick);
        cardSkillManaCost.Value = data.CardSkillManaCost;
        cardSkillActiveTick.Value = data.CardSkillActiveTick;
    }

    private void CountStars()
    {
        totalStarCount.Value = worldObserver.GetStarCount(CardId, Faction, true);
        for (var i = 0; i < transformCardIds.Length; i++)
            if (transformCardIds[i] != 0)
                transformStarCounts[i].Value = worldObserver.GetStarCount(transformCardIds[i], Faction, false);
    }

    /// <summary>0 at the highest power.</summary>
    private static int GetCost(int power) => power < SlotData.MaxPower ? ConstTableHelper.GetPowerUpCost(power + 1) : 0;

    private void SetHostPower(int value)
    {
        power.SetHostValue(value);
        powerUpCost.SetHostValue(GetCost(value));
    }
}
