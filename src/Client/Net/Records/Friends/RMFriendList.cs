namespace Vorn.Tiel.ApiServerResponseMap;

using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

/// <summary>A friend as others read it.</summary>
public interface IFriendDataModel
{
    int UserId { get; }
    int Level { get; }
    string? NickName { get; }
    int CardId { get; }
    int ClanId { get; }
    int ClanMark { get; }
    string? ClanName { get; }
    int BandId { get; }
    int Crown { get; }
    ReadOnlyReactiveProperty<EFriendConnectState> ConnectState { get; }
    int InviteTimeU { get; }
    ReadOnlyReactiveProperty<EFriendInviteState> InviteState { get; }

    /// <summary>The season whose pass the friend has.</summary>
    ReadOnlyReactiveProperty<int> PassSeason { get; }

    /// <summary>The player wants to see this friend first.</summary>
    ReadOnlyReactiveProperty<bool> Favorite { get; }
}

/// <summary>The player's friends, and who may become one.</summary>
public sealed partial class RMFriendList : AnnotatedList<RMFriendList.Schema, int>
{
    public sealed partial class Schema : IFriendDataModel
    {
        private int battleId;

        /// <summary>Takes where the friend is, as it also comes without the rest.</summary>
        public void UpdateOnlineInfo(JsonData json)
        {
            json.TryGetEnum("state", connectState);
            json.TryGetInt("id_battle", ref battleId);
        }

        public void UpdateFavorite(bool on) => favorite.Value = on;

        public JsonData ToJsonData() =>
            new()
            {
                ["id_user"] = OwnUserId,
                ["nick"] = NickName,
                ["id_card"] = CardId,
                ["id_clan"] = ClanId,
                ["clan_name"] = ClanName,
                ["clan_mark"] = ClanMark,
                ["pass_season"] = PassSeason.CurrentValue,
                ["friend_id_user"] = UserId,
                ["level"] = Level,
                ["friend_state"] = (int)InviteState.CurrentValue,
                ["invite_time_u"] = InviteTimeU,
                ["link_time_u"] = LinkTime,
                ["id_band"] = BandId,
                ["crown"] = Crown,
            };

        private partial void ReadOnlineInfo(JsonData json)
        {
            if (json.GetValue("online_info") is { } info)
                UpdateOnlineInfo(info);
        }
    }
}

/// <summary>Whom the player has brought into the game.</summary>
public sealed class RMInviteEntryList : AnnotatedList<RMInviteEntry, int, int>;

/// <summary>Players in short.</summary>
public sealed class ExtraDataSimpleProfile : NkList<SimpleProfile>;
