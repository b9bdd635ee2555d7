namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A letter with a present, to be taken before it expires.</summary>
public sealed class SlotMailWithItemPresenter : SlotMailPresenter
{
    private const float LeastSecondsOfRest = 5;
    private const float MostSecondsOfRest = 10;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IMailBoxModel mailBoxModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Part]
    private readonly SceneObject itemNode = null!;

    [Part]
    private readonly StateActivator expiredActivator = null!;

    [Part]
    private readonly TextSetterForTime expireTimeText = null!;

    [Part]
    private readonly SlotEmoticonPresenter emoticonPresenter = null!;

    [Part]
    private readonly SlotNotiSetter emoticonBadge = null!;

    protected override void OnSetup(MailInfo mail)
    {
        base.OnSetup(mail);
        expiredActivator.SetState("available");
        emoticonPresenter.SetActive(false);
        if (mail.GetMetaItemData<ObtainItemList>()?.ToArray() is not [var item, .. var others])
            return;

        if (others.Length > 0)
            Log.Error("-76273|우편으로 받을 수 있는 아이템은 한개다.");
        if (tableFacade.GetRealItemCategory(item.ItemId) == EItemCategory.emote)
            ShowEmoticon(mail, item);
        else
            ShowReward(mail, item).FireAndForget();
    }

    private void ShowEmoticon(MailInfo mail, ObtainItemList.Item item)
    {
        var isThere = !mail.Received.Value;
        emoticonPresenter.SetActive(true);
        (emoticonPresenter.AutoPlay, emoticonPresenter.LoopPlay) = (isThere, isThere);
        (emoticonPresenter.MinLoopInterval, emoticonPresenter.MaxLoopInterval) = (LeastSecondsOfRest, MostSecondsOfRest);
        (emoticonPresenter.TouchPlay, emoticonPresenter.PlaySound) = (false, false);
        emoticonPresenter.HideOnHide(this).Show(item.ItemId, isThere);
        emoticonPresenter
            .OnClickAsObservable()
            .SubscribeAwait((_, _) => new ValueTask(TakeItems(mail, item, emoticonPresenter.Transform)), AwaitOperation.Drop)
            .DisposeOnHide(this);
        var badge = isThere
            ? emoticonBadge.BindTo(ENotiWithParamType.IsEmoticonItemInMail, mail.MailId).DisposeOnHide(this)
            : Disposable.Empty;
        Follow(
            mail,
            () =>
            {
                badge.Dispose();
                (emoticonPresenter.AutoPlay, emoticonPresenter.LoopPlay) = (false, false);
                emoticonPresenter.SetGrayScale(true);
            }
        );
    }

    private async Task ShowReward(MailInfo mail, ObtainItemList.Item item)
    {
        var reward = await poolingPresenterFactory.Create<SlotRewardPresenter>(itemNode.Transform, Showing);
        if (reward is null)
            return;

        Disposable.Create(() => Look(isGrey: false, isWaiting: false)).DisposeOnHide(this); // before others take it from the pool
        reward
            .ReturnToPoolOnHide(poolingPresenterFactory)
            .HideOnHide(this)
            .Show(item.ItemId, item.Count, false, false, _ => TakeItems(mail, item, reward.Transform).ToObservable());
        Look(isGrey: false, isWaiting: true);
        Follow(mail, () => Look(isGrey: true, isWaiting: false));

        void Look(bool isGrey, bool isWaiting)
        {
            reward.SetGrayScale(isGrey);
            reward.SetActiveRedDot(isWaiting);
        }
    }

    /// <summary>Counts down while the present can be taken, and turns it grey when it can't any more.</summary>
    private void Follow(MailInfo mail, Action fade)
    {
        mail.Received.Where(static isReceived => isReceived)
            .Take(1)
            .Subscribe(_ =>
            {
                expiredActivator.SetState("received");
                fade();
            })
            .DisposeOnHide(this);
        timeModel
            .SecondsUntil(mail.ExpireTimeU)
            .TakeUntil(mail.Received.Where(static isReceived => isReceived))
            .Subscribe(
                expireTimeText.SetText,
                _ =>
                {
                    if (mail.Received.Value)
                        return;

                    expiredActivator.SetState("expired");
                    fade();
                }
            )
            .DisposeOnHide(this);
    }

    private async Task TakeItems(MailInfo mail, ObtainItemList.Item item, Transform from)
    {
        if (mail.Received.Value)
            systemMessage.ShowMessage("mail_item_obtained_msg");
        else if (mail.ExpireTimeU < timeModel.GetServerUnixTimestamp())
            systemMessage.ShowMessage("expired_mail_msg");
        else
            await obtainResourceProcessor.Process(
                this,
                item.ItemId,
                item.Count,
                mailBoxModel.RequestMailBoxReceive(mail.MailId),
                from,
                waitForObtain: false
            );
    }
}
