namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using global::System.Threading.Tasks;
using R3;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Table;

/// <summary>Shows a player's deck, and turns taps on it into requests.</summary>
public class DeckEntity : HRDataEntityBehaviour<DeckData>, IDeck, IPreLoader
{
    public ReadOnlyReactiveProperty<bool> Initialized => throw new NotImplementedException();

    public Observable<PowerUpEvent> OnPowerUp => throw new NotImplementedException();

    /// <summary>None while disconnected.</summary>
    public CardStats? CardStats => Data?.CardStats;

    /// <summary>Sets it up for a side. With a list of loaders it joins them; otherwise it counts as loaded.</summary>
    public void Setup(FactionType faction, List<IPreLoader>? preLoaders) => throw new NotImplementedException();

    public IInGameUnitCardSlot GetCardSlot(int index) => GetCardSlotByIndex(index);

    public SlotEntity GetCardSlotByIndex(int index) => throw new NotImplementedException();

    public SlotEntity? GetCardSlotByCardId(int cardId) => throw new NotImplementedException();

    public int FindCardSlotIndex(int cardId) => throw new NotImplementedException();

    public int GetCardGradeCount(ECardGrade grade) => throw new NotImplementedException();

    public Task PreLoad() => throw new NotImplementedException();
}
