namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>The battles for which the player has told members of the clan to be ready.</summary>
public interface IClanBattleRequestReadyModel
{
    bool IsBattleReady(int requestId);

    /// <summary>All of them, whenever there are others.</summary>
    Observable<IReadOnlyList<int>> OnChangedBattleReady { get; }

    Task<bool> RequestReady(int requestId);

    Task<bool> RequestCancelReady(int requestId);
}

/// <inheritdoc cref="IClanBattleRequestReadyModel"/>
public sealed class ClanBattleRequestReadyModel : ModelBase, IClanBattleRequestReadyModel
{
    private readonly RMClanCache rmClanCache;

    public ClanBattleRequestReadyModel(ServerResponseMap responseMap, IChatSocketConnection chatSocketConnection)
    {
        rmClanCache = responseMap.Get<RMClanCache>();
        chatSocketConnection
            .Connected.Skip(1)
            .Where(_ => this.MayAsk())
            .Subscribe(static _ => new RequestClanGetClanCache().InBackground().Request().FireAndForget())
            .AddToModel(this);
    }

    public Observable<IReadOnlyList<int>> OnChangedBattleReady => rmClanCache.OnChangedBattleReady;

    public bool IsBattleReady(int requestId) => rmClanCache.IsBattleRequestReady(requestId);

    public Task<bool> RequestReady(int requestId) => new RequestClanMatchReady(requestId).RequestDone();

    public Task<bool> RequestCancelReady(int requestId) => new RequestClanMatchReadyCancel(requestId).RequestDone();
}
