namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <inheritdoc cref="IBattleFieldSkinModel"/>
public sealed class BattleFieldSkinModel(ServerResponseMap responseMap) : ModelBase, IBattleFieldSkinModel
{
    private readonly RMBattleSkin skins = responseMap.Get<RMBattleSkin>();

    public ReadOnlyReactiveProperty<int> SkinId { get; } = responseMap.Get<RMUser>().BattleSkinId;

    public Observable<int> OnCollectSkin => skins.Container.OnAdd.Select(static skin => skin.Key);

    public IEnumerable<int> GetOwnedBattleSkinIds() => skins.Select(static skin => skin.BattleSkinId);

    public bool IsOwnedBattleSkin(int skinId) => skins.Container.ContainsKey(skinId);

    public Task<bool> RequestSetBattleSkin(int skinId) => new RequestSetBattleSkin(skinId).RequestDone();
}
