namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Texts;

/// <summary>Asks new players for their name. It goes when they have one.</summary>
[ResourceKey("Window_Tutorial_Input_NIck")]
public sealed class WindowTutorialInputNickPresenter : Presenter
{
    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly ISystemPopup systemPopup = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Part]
    private readonly TextInput inputField = null!;

    [Part]
    private readonly Button summitButton = null!;

    protected override void OnSetup()
    {
        // Whoever left the game between name and reward is asked again, and only has to say yes.
        if (userInfo.Nick.CurrentValue is var chosen && chosen != NickNameRules.GetFirst(userInfo.UserId))
            inputField.Text = chosen;
        summitButton.BindToOnClick(() => OnSummit(Showing)).DisposeOnHide(this);
        inputField.AskFirst(summitButton, this);
    }

    private async Task OnSummit(CancellationToken showing)
    {
        var nick = inputField.Text;
        if (!NickNameRules.IsValid(nick))
        {
            systemMessage.ShowMessage("user_nick_rule_txt");
            return;
        }

        var question = TextSetter.FromFormat("user_nick_confirm", nick);
        if (
            await systemPopup.Show(question, showing, ESystemPopupType.YesNo) == ESystemPopupResult.Yes
            && await userInfo.RequestSetNick(nick)
            && !showing.IsCancellationRequested
        )
            Hide();
    }
}
