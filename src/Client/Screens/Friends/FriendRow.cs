namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.UI.Control;

/// <summary>A friend in a list.</summary>
internal sealed class FriendRow(IFriendDataModel friend) : CellDataInfo
{
    public override string Identifier => "slot";

    public IFriendDataModel Friend => friend;

    /// <summary>The friends who matter most come first: by where they are, then favourites, then those with the most crowns.</summary>
    /// <param name="rank">A higher number for those who are more welcome.</param>
    public static IEnumerable<FriendRow> Sort(IEnumerable<IFriendDataModel> friends, Func<EFriendConnectState, int> rank) =>
        friends
            .OrderByDescending(friend => rank(friend.ConnectState.CurrentValue))
            .ThenByDescending(static friend => friend.Favorite.CurrentValue)
            .ThenByDescending(static friend => friend.Crown)
            .Select(static friend => new FriendRow(friend));
}
