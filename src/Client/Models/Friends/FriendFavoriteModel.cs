namespace Vorn.Tiel.Model;

using System.Linq;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <inheritdoc cref="IFriendFavoriteModel"/>
public sealed class FriendFavoriteModel : ModelBase, IFriendFavoriteModel
{
    private readonly IdCollectionSererCache favoriteIds;
    private readonly RMFriendList friends;

    public FriendFavoriteModel(ServerResponseMap responseMap, ServerCacheModel serverCacheModel)
    {
        (friends, favoriteIds) = (responseMap.Get<RMFriendList>(), serverCacheModel.FavoriteFriendIds);
        friends
            .OnInitComplete.SelectMany(_ => serverCacheModel.OnLoadedFromServer)
            .Where(static isLoaded => isLoaded)
            .Take(1)
            .Subscribe(_ => Initialize())
            .AddToModel(this);
    }

    public void RequestFavorite(int userId, bool on)
    {
        if (!friends.Container.TryGetValue(userId, out var friend))
            return;

        friend.UpdateFavorite(on);
        if (on)
            favoriteIds.AddId(userId);
        else
            favoriteIds.RemoveId(userId);
    }

    private void Initialize()
    {
        foreach (var friend in friends)
            Refresh(friend);
        favoriteIds.RemoveIds(favoriteIds.IdList.Where(id => !friends.Container.ContainsKey(id)));
        friends.Container.OnAdd.Subscribe(added => Refresh(added.Value)).AddToModel(this);
    }

    private void Refresh(RMFriendList.Schema friend) => friend.UpdateFavorite(favoriteIds.IdList.Contains(friend.UserId));
}
