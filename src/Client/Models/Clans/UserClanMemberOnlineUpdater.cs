namespace Vorn.Tiel.Model;

using System.Linq;
using R3;
using Vorn.Tiel.Http;

/// <summary>Says of each member of the player's clan whether they are in its chat room.</summary>
public sealed class UserClanMemberOnlineUpdater : ModelBase
{
    public UserClanMemberOnlineUpdater(IUserClanModel userClanModel, IChatRoomModel chatRoomModel)
    {
        var members = userClanModel.UserClanMemberInfo;
        members.OnAdd.Subscribe(member => member.Value.IsOnline.Value = IsOnline(member.Key)).AddToModel(this);
        chatRoomModel
            .OnRoomUserChanged.AsObservable()
            .Now()
            .Subscribe(_ =>
            {
                foreach (var member in members.Values)
                {
                    var isOnline = IsOnline(member.UserId);
                    if (member.IsOnline.Value && !isOnline)
                        member.LoginTime.Value = ApiServerTime.GetServerUnixTimestamp(); // so far it said when they came
                    member.IsOnline.Value = isOnline;
                }
            })
            .AddToModel(this);

        bool IsOnline(int userId) =>
            chatRoomModel.GetRoomUsers(ChatRoomUtility.GetClanRoomName(userClanModel.ClanId.CurrentValue)).Contains(userId);
    }
}
