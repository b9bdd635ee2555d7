namespace Vorn.Tiel.Model;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <summary>Tells the player what happened behind their back.</summary>
public sealed class OfflineEventProcessor : ModelBase
{
    private readonly IOfflineEventModel model;
    private readonly INotiMessage notiMessage;
    private readonly RootCanvasPresenterFactory windows;

    /// <summary>What the toast of a card shows that waits or is on the screen.</summary>
    private ClanCardRequestMessageModel? curNotiMessageModel;

    public OfflineEventProcessor(IOfflineEventModel model, INotiMessage notiMessage, RootCanvasPresenterFactory windows)
    {
        (this.model, this.notiMessage, this.windows) = (model, notiMessage, windows);
        model.OnRaiseEvent.Subscribe(ShowNotiMessage).AddToModel(this);
    }

    /// <summary>Shows all that was kept, and from now on what happens at once.</summary>
    public Task RunFromNowOn()
    {
        model.StackOnlyMode = false;
        return RunStackedEvent();
    }

    /// <summary>Ends when the player has seen all that was kept.</summary>
    public async Task RunStackedEvent()
    {
        // More may come while windows are open. It waits for the next time.
        RMOfflineEvent.Event[] stacked = [.. model.StackedEvent];
        model.Flush();
        foreach (var offlineEvent in stacked.Where(static e => e.Type != EOfflineEvent.CardRequest))
            ShowNotiMessage(offlineEvent);
        foreach (var gifts in stacked.Where(static e => e.Type == EOfflineEvent.CardRequest).GroupBy(static e => e.Data.DonateCardId))
        {
            if (await windows.Create<WindowClanResponseCardInfoPresenter>() is not { } window)
                continue;

            window.Show(
                gifts.Key,
                gifts.Sum(static gift => gift.Data.DonateCardCount),
                [.. gifts.Select(static gift => gift.Data.DonateUserNick ?? "").Distinct()]
            );
            await window.OnHideAsObservable().FirstAsync();
        }
    }

    public void ShowNotiMessage(RMOfflineEvent.Event offlineEvent)
    {
        var data = offlineEvent.Data;
        switch (offlineEvent.Type)
        {
            case EOfflineEvent.ClanChangeMemberGrade:
                ShowClan(data.ClanMark, CreateGradeText(data.NewMemberGrade));
                break;
            case EOfflineEvent.ClanBanned:
                ShowClan(data.ClanMark, TextSetter.FromSid("clan_notice_exile_info"));
                break;
            case EOfflineEvent.ClanRequestJoinAccepted:
                ShowClan(data.ClanMark, TextSetter.FromFormat("clan_joined_noti", data.ClanName ?? ""));
                break;
            case EOfflineEvent.ClanRequestJoinRejected:
                ShowClan(data.ClanMark, TextSetter.FromFormat("clan_rejected_noti", data.ClanName ?? ""));
                break;
            case EOfflineEvent.CardRequest:
                ShowGift(data);
                break;
        }
    }

    private static TextSetter.Setter CreateGradeText(EClanMemberGrade grade) =>
        setter =>
        {
            setter.GetOrErrorString(ClanUtility.GetClanMemberGradeSid(grade), out var gradeName);
            setter.SetTextFormat("clan_notice_position_change_info", gradeName);
        };

    private void ShowClan(int clanMark, TextSetter.Setter text) =>
        notiMessage.Show<NotiMessageClanTextPresenter>().Subscribe(toast => toast.Show(clanMark, null, text)).AddToModel(this);

    private void ShowGift(RMOfflineEvent.EventData gift)
    {
        if (curNotiMessageModel != null)
        {
            curNotiMessageModel.Set(gift);
            return;
        }

        var shown = curNotiMessageModel = new ClanCardRequestMessageModel(gift);
        var isShown = false;
        notiMessage
            .Show<NotiMessageClanSupportPresenter>()
            .Subscribe(
                toast =>
                {
                    isShown = true;
                    toast.Show(shown);
                    toast.OnHideAsObservable().Take(1).Subscribe(_ => End(shown));
                },
                _ =>
                {
                    // There is no toast, so nothing will hide.
                    if (!isShown)
                        End(shown);
                }
            )
            .AddToModel(this);
    }

    private void End(ClanCardRequestMessageModel shown)
    {
        shown.Dispose();
        if (curNotiMessageModel == shown)
            curNotiMessageModel = null;
    }
}
