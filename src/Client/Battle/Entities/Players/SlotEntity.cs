namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using R3;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Utility;

/// <summary>Shows one card of a deck: its power and price as predicted, its stars on the board and its skill.</summary>
public class SlotEntity : HRDataEntity<SlotData>, IInGameUnitCardSlot
{
    private const int PowerUpCoolTick = 600;

    private readonly SyncValue<int> power = new(HostRenderConst.SyncValueTick);
    private readonly SyncValue<int> powerUpCost = new(HostRenderConst.SyncValueTick);
    private readonly ReactiveProperty<float> powerUpCoolTimeRate = new();
    private readonly ReactiveProperty<int> totalStarCount = new();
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

    public bool SpecialRuneEquipped => throw new NotImplementedException();

    public int Grade => ConstCard?.Grade ?? 0;

    public ReadOnlyReactiveProperty<int> Power => power.ValueAsObservable();

    public ReadOnlyReactiveProperty<int> PowerUpCost => powerUpCost.ValueAsObservable();

    public int MaxPower => SlotData.MaxPower;

    public ReadOnlyReactiveProperty<float> PowerUpCoolTimeRate => powerUpCoolTimeRate;

    public ReadOnlyReactiveProperty<int> TotalStarCount => totalStarCount;

    public ReadOnlyReactiveProperty<int> TotalStarCount00 => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> TotalStarCount01 => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> TotalStarCount02 => throw new NotImplementedException();
    public int TransformCardId00 => throw new NotImplementedException();
    public int TransformCardId01 => throw new NotImplementedException();
    public int TransformCardId02 => throw new NotImplementedException();

    public CardCoolTimeProperty? CardCoolTimeProperty { get; }

    public ReadOnlyReactiveProperty<int> CardSkillManaCost => cardSkillManaCost;

    public ReadOnlyReactiveProperty<int> CardSkillActiveTick => cardSkillActiveTick;

    public CardSkillType CardSkillType => ConstCard?.CardSkill.CardSkillType ?? 0;

    public int CardSkillCoolTime => Data?.CardSkillCoolTime ?? 0;

    public Observable<int> OnCardSkill => throw new NotImplementedException();

    public UnitBuffType UnitBuffType => ConstCard?.UnitBuffType ?? 0;

    public CombineActionType CombineActionType => ConstCard?.CombineActionType ?? 0;

    private ConstCard? ConstCard => Data is { } data ? ConstCard.GetData(data.RuleType, CardId, ConstCard.DefaultLv) : null;

    /// <summary>Not while a power-up is on its way, nor shortly after one.</summary>
    public bool CanPowerUp(int tick) =>
        power.Value < MaxPower && Data?.HasNext() == false && power.HostValue == power.Value && tick >= nextPowerUpTick;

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
            totalStarCount.Value = worldObserver.GetStarCount(CardId, Faction, true);
    }

    public override string ToString() =>
        $"slot id : {Id} card id : {CardId} level : {Level} power : {power.Value} power up cost : {powerUpCost.Value}";

    protected override void OnConnected(SlotData data)
    {
        base.OnConnected(data);
        RegisterEvent<HREventRefreshUnit>();
    }

    protected override void OnDisconnected(SlotData? data)
    {
        base.OnDisconnected(data);
        UnregisterEvent<HREventRefreshUnit>();
        nextPowerUpTick = 0;
    }

    protected override void OnTick(int tick)
    {
        if (Data is not { } data)
            return;

        if (power.HostValue != data.Power)
            SetHostPower(data.Power);
        powerUpCoolTimeRate.Value = Math.Max(0, (nextPowerUpTick - tick) / (float)PowerUpCoolTick);
        CardCoolTimeProperty?.OnTick(tick);
        cardSkillManaCost.Value = data.CardSkillManaCost;
        cardSkillActiveTick.Value = data.CardSkillActiveTick;
    }

    /// <summary>0 at the highest power.</summary>
    private static int GetCost(int power) => power < SlotData.MaxPower ? ConstTableHelper.GetPowerUpCost(power + 1) : 0;

    private void SetHostPower(int value)
    {
        power.SetHostValue(value);
        powerUpCost.SetHostValue(GetCost(value));
    }
}
