namespace Vorn.Tiel.UI;

using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;

/// <summary>Tells the player who asks them to a battle, also when they are busy.</summary>
public sealed class InvitationToasts : ModelBase
{
    private readonly TableFacade tableFacade;

    public InvitationToasts(INotiMessage notiMessage, IFriendBattleInviteModel invitations, TableFacade tableFacade)
    {
        this.tableFacade = tableFacade;
        invitations
            .InviteInfo.WhereNotNull()
            .SelectMany(info => notiMessage.Show<NotiMessageUserTextPresenter>(), static (info, toast) => (info, toast))
            .Subscribe(shown =>
                shown.toast.Show(shown.info.CardId, shown.info.NickName, shown.info.PassSeason, CreateText(shown.info.GameMode))
            )
            .AddToModel(this);
    }

    private TextSetter.Setter CreateText(GameMode gameMode) =>
        setter =>
        {
            string sid = tableFacade.GetGameModeSid(gameMode);
            if (setter.GetOrErrorString(sid, out string name))
                setter.SetTextFormat("request_contents_noti", name);
            else
                setter.SetText(sid);
        };
}
