namespace Vorn.Tiel.UI;

using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;

/// <summary>Tells the player who asks them to a battle, also when they are busy.</summary>
public sealed class InvitationToasts : ModelBase
{
    private readonly TableFacade tableFacade;

    /// <summary>The room of the last invitation that was taken back, perhaps before its turn to be told.</summary>
    private int withdrawn;

    public InvitationToasts(
        INotiMessage notiMessage,
        IFriendBattleInviteModel invitations,
        IPrivateRoomEventObservable lobby,
        TableFacade tableFacade
    )
    {
        this.tableFacade = tableFacade;
        lobby
            .OnPrivateRoomCancelledEvent.Where(static room => room.CancelReason == PrivateRoomCancelReason.ByRoomMaster)
            .Subscribe(room => withdrawn = room.RoomId)
            .AddToModel(this);
        invitations
            .InviteInfo.WhereNotNull()
            .SelectMany(info => notiMessage.Show<NotiMessageUserTextPresenter>(), static (info, toast) => (info, toast))
            .Where(shown => shown.info.RoomId != withdrawn)
            .Subscribe(shown =>
                shown.toast.Show(shown.info.CardId, shown.info.NickName, shown.info.PassSeason, CreateText(shown.info.GameMode))
            )
            .AddToModel(this);
    }

    private TextSetter.Setter CreateText(GameMode gameMode) =>
        setter =>
        {
            var sid = tableFacade.GetGameModeSid(gameMode);
            if (setter.GetOrErrorString(sid, out var name))
                setter.SetTextFormat("request_contents_noti", name);
            else
                setter.SetText(sid);
        };
}
