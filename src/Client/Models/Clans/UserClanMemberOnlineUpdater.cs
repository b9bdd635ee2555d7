namespace Vorn.Tiel.Model;

using System.Linq;
using R3;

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
                    member.IsOnline.Value = IsOnline(member.UserId);
            })
            .AddToModel(this);

        bool IsOnline(int userId) =>
            chatRoomModel.GetRoomUsers(ChatRoomUtility.GetClanRoomName(userClanModel.ClanId.CurrentValue)).Contains(userId);
    }
}
