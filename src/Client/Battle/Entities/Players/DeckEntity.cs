namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using global::System.Linq;
using global::System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.FX;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>Shows a player's deck, and turns taps on it into requests.</summary>
public class DeckEntity : HRDataEntityBehaviour<DeckData>, IDeck, IPreLoader
{
    /// <summary>Views of each card that are made before the battle.</summary>
    private const int PreloadedUnits = 3;

    /// <summary>Projectiles of each attack, likewise.</summary>
    private const int PreloadedShots = 9;

    private readonly ReactiveProperty<bool> initialized = new();
    private readonly Subject<PowerUpEvent> onPowerUp = new();
    private readonly List<SlotEntity> slotList = [];

    /// <summary>Cards whose views were made already. They wait there for whoever comes back to the battle.</summary>
    private readonly HashSet<int> preloadedCards = [];

    [Inject]
    private IWorldObserver worldObserver = null!;

    [Inject]
    private ITickObserver tickObserver = null!;

    [Inject]
    private IManaObserver manaObserver = null!;

    [Inject]
    private IPlayerCommand command = null!;

    [Inject]
    private InGameModel inGameModel = null!;

    [Inject]
    private TableFacade tableFacade = null!;

    public ReadOnlyReactiveProperty<bool> Initialized => initialized;

    public Observable<PowerUpEvent> OnPowerUp => onPowerUp;

    /// <summary>None while disconnected.</summary>
    public CardStats? CardStats => Data?.CardStats;

    /// <summary>Sets it up for a side. With a list of loaders it joins them; otherwise it counts as loaded.</summary>
    public void Setup(FactionType faction, List<IPreLoader>? preLoaders)
    {
        Setup(faction, 0);
        preLoaders?.Add(this);
    }

    public IInGameUnitCardSlot GetCardSlot(int index) => GetCardSlotByIndex(index);

    public SlotEntity GetCardSlotByIndex(int index) => slotList[index];

    public SlotEntity? GetCardSlotByCardId(int cardId) => FindCardSlotIndex(cardId) is >= 0 and var index ? slotList[index] : null;

    public int FindCardSlotIndex(int cardId)
    {
        for (var i = 0; i < slotList.Count; i++)
            if (slotList[i].CardId == cardId)
                return i;

        return -1;
    }

    public int GetCardGradeCount(ECardGrade grade)
    {
        var count = 0;
        foreach (var slot in slotList)
            if (slot.Grade == (int)grade)
                count++;
        return count;
    }

    public string GetNameFromCardId(int cardId) =>
        LanguageConfig.CurrentTable.GetOrErrorString(tableFacade.GetTable<TableCard>()[cardId].sid_name).Text;

    public async Task PreLoad()
    {
        foreach (var slot in slotList)
        {
            if (slot.CardId == 0 || !preloadedCards.Add(slot.CardId))
                continue;

            await worldObserver.UnitEntityFactory.PreloadUnit(slot.CardId, PreloadedUnits);
            if (slot.ConstCard is not { } card)
                continue;

            foreach (var shot in new[] { card.Projectile.IdProj, card.Projectile02.IdProj })
                if (shot != 0)
                    await worldObserver.ProjectileFactory.PreLoad(shot, PreloadedShots);
        }

        await FigurePreparation.Prepare(slotList.Select(static slot => slot.CardId).Where(static id => id != 0));
    }

    protected override void OnConnected(DeckData data)
    {
        base.OnConnected(data);
        for (var i = DeckData.SlotIndexMin; i <= DeckData.SlotIndexMax; i++)
        {
            var slot = new SlotEntity(Faction, i, data.GetSlotByIndex(i), worldObserver);
            slot.Power.Subscribe(power => onPowerUp.OnNext(new PowerUpEvent(slot.CardId, power))).DisposeOnDestroy(slot);
            slotList.Add(slot);
        }

        if (Faction == FactionType.Ally)
            inGameModel.OnRequestPowerUp.Subscribe(RequestPowerUp).DisposeOnDisconnect(this);
        initialized.Value = true;
    }

    protected override void OnDisconnected(DeckData data)
    {
        base.OnDisconnected(data);
        foreach (var slot in slotList)
        {
            slot.End();
            slot.Dispose();
        }

        slotList.Clear();
        initialized.Value = false;
    }

    protected override void OnTick(int tick)
    {
        base.OnTick(tick);
        for (var i = 0; i < slotList.Count; i++)
            slotList[i].Tick(tick);
    }

    /// <summary>The player buys power for a card. Until the host has answered, it looks as if it had agreed.</summary>
    private void RequestPowerUp(int slotIndex)
    {
        var slot = slotList[slotIndex];
        var tick = tickObserver.Tick;
        manaObserver.AddMana(-slot.PowerUpCost.CurrentValue, Faction);
        slot.OnRequestPowerUp(tick);
        HrLogger.d($"Request Power Up slot:{slotIndex}, cardId:{slot.CardId}, tick:{tick}");
        command.RequestPowerUp(slot.CardId);
        CommonSFXDefines.Play("power_up");
    }
}
