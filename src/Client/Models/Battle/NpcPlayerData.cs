namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;

/// <summary>A player whom no account stands behind: user, deck and masteries as a battle needs them.</summary>
public class NpcPlayerData : IUserInfo, ICurrentCardDeck
{
    /// <summary>The clan of players who have none.</summary>
    public const int ClanId = -99;

    public string nick = "";
    public string clanName = "";
    public int clanMarkId;
    public List<CardInfo> cardList = [];
    public int towerId;
    public int towerLevel;
    public List<MasteryInfo> masteries = [];
    public readonly ReactiveProperty<int> level = new();

    private readonly ReactiveProperty<int> nothing = new();
    private readonly ReactiveProperty<bool> initComplete = new(true);
    private ReactiveProperty<string>? nickProperty;
    private Model.CardInfo? currentDeckTowerInfo;
    private IReadOnlyList<Model.CardInfo>? currentDeckUnitInfos;

    public readonly record struct CardInfo(int cardId, int cardLevel);

    public readonly record struct MasteryInfo(int id, int value);

    public virtual int UserId => 99;

    public virtual int Crown => 0;

    public string PlayerTag => "";

    public string DisplayPlayerTag => "";

    /// <summary>The name at the first question.</summary>
    public ReadOnlyReactiveProperty<string> Nick => nickProperty ??= new(nick);

    public ReadOnlyReactiveProperty<int> Exp => nothing;

    public ReadOnlyReactiveProperty<int> Level => level;

    public ReadOnlyReactiveProperty<int> FavoriteCardId => nothing;

    public ReadOnlyReactiveProperty<int> MasteryPoint => nothing;

    public ReadOnlyReactiveProperty<bool> InitComplete => initComplete;

    /// <summary>Read once; <see cref="Reset"/> takes over another tower.</summary>
    public Model.CardInfo TowerCardInfo => currentDeckTowerInfo ??= new(towerId, towerLevel, 0, false);

    /// <inheritdoc cref="TowerCardInfo"/>
    public IReadOnlyList<Model.CardInfo> UnitCardInfos =>
        currentDeckUnitInfos ??= [.. cardList.Select(card => new Model.CardInfo(card.cardId, card.cardLevel, 0, false))];

    public IReadOnlyCollection<(int Id, int Value)> Masteries => [.. masteries.Select(mastery => (mastery.id, mastery.value))];

    public void Reset() => (currentDeckTowerInfo, currentDeckUnitInfos) = (null, null);

    public Task<bool> RequestSetNick(string nick) => throw new NotSupportedException("Nobody can name this player.");
}
