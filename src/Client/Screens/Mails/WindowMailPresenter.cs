namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>The mail box: letters and presents, the newest first.</summary>
[ResourceKey("Window_Mailbox")]
public sealed class WindowMailPresenter : WindowPresenter
{
    [Inject]
    private readonly ISystemPopup systemPopup = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IMailBoxModel mailBoxModel = null!;

    [Inject]
    private readonly INewMailEvent newMailEvent = null!;

    [Inject]
    private readonly IServerCacheSaveRequest serverCacheSaveRequest = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly Label mailCountText = null!;

    [Part]
    private readonly Button deleteButton = null!;

    [Part]
    private readonly SceneObject noneText = null!;

    /// <summary>In the place of the list when nobody knows what is in it.</summary>
    [Part]
    private readonly SceneObject noAnswer = null!;

    protected override void OnSetup()
    {
        dataProvider.Bind<SlotMailPresenter, MailRow>(this, static (slot, row) => slot.Show(row.Mail));
        dataProvider.CellDataInfos.Clear();
        dataProvider.Refresh().FireAndForget();
        mailCountText.Enabled = false;
        noneText.SetActive(false);
        noAnswer.SetActive(false);
        deleteButton.BindToOnClick(DeleteMails).DisposeOnHide(this);
        Load().FireAndForget();
    }

    protected override void OnHide()
    {
        base.OnHide();
        serverCacheSaveRequest.Request(); // what was read and thrown away
    }

    private async Task Load()
    {
        var isAnswered = await mailBoxModel.RequestMailBox().While(Showing);
        foreach (var mail in mailBoxModel.GetMailInfos() ?? [])
            dataProvider.CellDataInfos.Add(new MailRow(mail));
        await dataProvider.Refresh().While(Showing);
        mailBoxModel.MailCount.Subscribe(count => ShowCount(count, isAnswered)).DisposeOnHide(this);
        newMailEvent.Clear();
    }

    private void ShowCount(int count, bool isAnswered)
    {
        var isKnown = count > 0 || isAnswered;
        mailCountText.Text = $"{count} / {ConstMailBox.MaxVisibleCount}";
        mailCountText.Enabled = isKnown;
        noneText.SetActive(count < 1 && isKnown);
        noAnswer.SetActive(!isKnown);
        deleteButton.Object.SetGrayScale(count < 1);
    }

    private async Task DeleteMails()
    {
        if (mailBoxModel.MailCount.CurrentValue < 1)
        {
            systemMessage.ShowMessage("mail_no_archive_msg");
            return;
        }

        var showing = Showing;
        if (
            await systemPopup.ShowAsSid("mail_delete_confirm", ESystemPopupType.YesNo) != ESystemPopupResult.Yes
            || await mailBoxModel.DeleteMails().While(showing) is not { Count: > 0 } gone
        )
            return;

        dataProvider.CellDataInfos.RemoveAll(row => row is MailRow { Mail.MailId: var id } && gone.Contains(id));
        await dataProvider.Refresh();
    }

    private sealed class MailRow(MailInfo mail) : CellDataInfo
    {
        public override string Identifier => mail.HasItems ? "mail/item" : "mail/text";

        public MailInfo Mail => mail;
    }
}
