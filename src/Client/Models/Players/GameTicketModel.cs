namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Table;

/// <summary>Tickets, which some groups of game modes take for each battle.</summary>
public interface IGameTicketModel
{
    bool IsNeedTicket(EGameModeGroup gameModeGroup);

    /// <summary>None for a group that takes no tickets.</summary>
    ReadOnlyReactiveProperty<int>? GetCurTicketCount(EGameModeGroup gameModeGroup);

    /// <inheritdoc cref="GetCurTicketCount"/>
    ReadOnlyReactiveProperty<int>? GetMaxTicketCount(EGameModeGroup gameModeGroup);

    /// <summary>Whether a battle pays now. Whoever has no ticket plays for nothing.</summary>
    bool CanPay(EGameModeGroup gameModeGroup) => GetCurTicketCount(gameModeGroup) is not { CurrentValue: < 1 };

    Task<bool> RequestPurchaseTicket(EGameModeGroup gameModeGroup);

    /// <param name="adUnit">The advert that the player has watched.</param>
    Task<bool> RequestPurchaseTicketByAd(EGameModeGroup gameModeGroup, string adUnit);
}

/// <inheritdoc cref="IGameTicketModel"/>
public sealed class GameTicketModel : ModelBase, IGameTicketModel
{
    private static readonly EGameModeGroup[] Groups = Enum.GetValues<EGameModeGroup>();

    private readonly RMGameTicketList tickets;
    private readonly TableGameModeGroup table;
    private readonly Dictionary<EGameModeGroup, ReactiveProperty<int>> counts;
    private readonly Dictionary<EGameModeGroup, ReactiveProperty<int>> limits;

    public GameTicketModel(ServerResponseMap responseMap, TableFacade tableFacade, ISeasonModel? seasonModel = null)
    {
        tickets = responseMap.Get<RMGameTicketList>();
        table = tableFacade.GetTable<TableGameModeGroup>();
        counts = Groups.ToDictionary(static group => group, _ => new ReactiveProperty<int>().AddToModel(this));
        limits = Groups.ToDictionary(static group => group, _ => new ReactiveProperty<int>().AddToModel(this));
        tickets.OnSyncComplete.Prepend(Unit.Default).Subscribe(_ => RefreshCounts()).AddToModel(this);
        table
            .OnInitComplete()
            .CombineLatest(seasonModel?.Pass ?? Observable.Return(false), static (_, hasPass) => hasPass)
            .Subscribe(RefreshLimits)
            .AddToModel(this);
    }

    public bool IsNeedTicket(EGameModeGroup gameModeGroup) => Find(gameModeGroup) is { ticket_cnt_basis: > 0 };

    public ReadOnlyReactiveProperty<int>? GetCurTicketCount(EGameModeGroup gameModeGroup) =>
        IsNeedTicket(gameModeGroup) ? counts[gameModeGroup] : null;

    public ReadOnlyReactiveProperty<int>? GetMaxTicketCount(EGameModeGroup gameModeGroup) =>
        IsNeedTicket(gameModeGroup) ? limits[gameModeGroup] : null;

    public Task<bool> RequestPurchaseTicket(EGameModeGroup gameModeGroup) => RequestPurchaseTicketByAd(gameModeGroup, "");

    public Task<bool> RequestPurchaseTicketByAd(EGameModeGroup gameModeGroup, string adUnit) =>
        new RequestGameTicketCharge(gameModeGroup, adUnit).RequestDone();

    private tc_game_mode_group? Find(EGameModeGroup group) => table.GetValue(group.ToString(), false);

    private void RefreshCounts()
    {
        foreach (var (group, count) in counts)
            count.Value = tickets.Container.GetValueOrDefault(group.ToString())?.Ticket.Value ?? 0;
    }

    private void RefreshLimits(bool hasPass)
    {
        foreach (var (group, limit) in limits)
            limit.Value = (hasPass ? Find(group)?.ticket_cnt_pass : Find(group)?.ticket_cnt_basis) ?? 0;
    }
}
