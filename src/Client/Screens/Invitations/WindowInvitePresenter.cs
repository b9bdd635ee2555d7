namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Lets the player bring others into the game, and shows what that has brought.</summary>
[ResourceKey("Window_Full_Invite")]
public sealed class WindowInvitePresenter : WindowPresenter
{
    [Inject]
    private readonly IInviteEntryModel inviteEntryModel = null!;

    [Inject]
    private readonly InvitationLinkProcessor invitationLinkProcessor = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    [Part]
    private readonly TextSetter inviteInfoText = null!;

    [Part]
    private readonly Button inviteButton = null!;

    [Part]
    private readonly Button rewardInfoButton = null!;

    /// <summary>Lets a newcomer say who has invited them.</summary>
    [Part]
    private readonly SceneObject hostRoot = null!;

    [Part]
    private readonly TextInput hostInput = null!;

    [Part]
    private readonly Button hostButton = null!;

    [Part]
    private readonly WindowInviteCountListPresenter countListPresenter = null!;

    [Part]
    private readonly WindowInviteEntryListPresenter entryListPresenter = null!;

    protected override void OnSetup()
    {
        inviteEntryModel
            .InviteEntryCount.SubscribeToText(inviteInfoText, static count => TextSetter.FromFormat("invite_info", count))
            .DisposeOnHide(this);
        inviteButton.BindToOnClick(Share).DisposeOnHide(this);
        hostInput.Text = "";
        hostButton.BindToOnClick(TakeInvitation).DisposeOnHide(this);
        hostInput.SubmitWith(hostButton, this);
        hostRoot.SetActive(false);
        invitationLinkProcessor?.IsGuest.Subscribe(hostRoot.SetActive).DisposeOnHide(this);
        rewardInfoButton.BindWithShowPresenter<WindowInviteRewardListPresenter>(rootCanvasPresenterFactory).DisposeOnHide(this);
        countListPresenter.HideOnHide(this).Show();
        entryListPresenter.HideOnHide(this).Show();
        gameEventLogger.LogEvent(EGameEventKey.SHOW_INVITATION, gameEventLogger.MakeDefaultParam());
    }

    /// <summary>The server tells why an invitation doesn't count.</summary>
    private async Task TakeInvitation()
    {
        var tag = DeepLinkReceiver.FindTag(hostInput.Text);
        if (tag.Length > 0 && await invitationLinkProcessor!.RequestSetHostUser(tag))
            systemMessage.ShowMessage("invite_host_set");
    }

    private async Task Share()
    {
        if (!await invitationLinkProcessor.ShareInvitation())
            return;

        systemMessage.ShowMessage("invite_link_copied");
        gameEventLogger.LogEvent(EGameEventKey.SEND_INVITATION_LINK, gameEventLogger.MakeDefaultParam());
    }
}
