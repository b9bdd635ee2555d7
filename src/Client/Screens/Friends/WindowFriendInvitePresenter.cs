namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Asks another player to be a friend, by their tag or their invitation.</summary>
[ResourceKey("Window_Request_Friend")]
public sealed class WindowFriendInvitePresenter : WindowPresenter
{
    [Inject]
    private readonly IFriendModel friendModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Part]
    private readonly TextInput tagInputField = null!;

    [Part]
    private readonly Button inviteButton = null!;

    protected override void OnSetup()
    {
        tagInputField.Text = "";
        tagInputField.OnChange.Subscribe(tagInputField, static (text, input) => input.Text = text.ToUpperInvariant()).DisposeOnHide(this);
        inviteButton.BindToOnClick(Invite).DisposeOnHide(this);
        tagInputField.AskFirst(inviteButton, this);
    }

    private static string? GetMessage(EFriendResult result) =>
        result switch
        {
            EFriendResult.Success => "friend_send_request_msg",
            EFriendResult.MaxFriend => "friend_list_max_msg",
            EFriendResult.AlreadyFriend => "friend_already_friend_msg",
            EFriendResult.InvitorToMe => "friend_already_applicant_msg",
            EFriendResult.ErrorInviteSelf => "text_notice_error_m65636",
            _ => null, // the server has told why
        };

    private async Task Invite()
    {
        var tag = DeepLinkReceiver.FindTag(tagInputField.Text);
        if (tag.Length == 0)
            return;

        var result = await friendModel.RequestFriendInvite(tag);
        if (GetMessage(result) is { } message)
            systemMessage.ShowMessage(message);
        if (result == EFriendResult.Success)
            Hide();
    }
}
