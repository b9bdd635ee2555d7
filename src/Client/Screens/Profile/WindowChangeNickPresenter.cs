namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Texts;

/// <summary>Changes the player's name, for gems. It answers whether the player leaves to get more of them.</summary>
[ResourceKey("Window_User_Nickname_Modify")]
public sealed class WindowChangeNickPresenter : WindowPresenter<IObserver<bool>>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly TextInput inputField = null!;

    [Part]
    private readonly ButtonPurchasePresenter changeButton = null!;

    protected override void OnSetup(IObserver<bool> onCharge)
    {
        var answer = new OwedAnswer<bool>(onCharge).DisposeOnHide(this);
        var price = tableFacade.GetTable<TableCommon>().GetIntValueOrDefault("reset_nick_cost_gem", 0);
        inputField.Text = "";
        changeButton.HideOnHide(this).Show(EGameCoinType.Gem, price, TextSetter.FromSid("change"));
        changeButton.BindToOnClick(() => OnClickChange(price, Showing)).DisposeOnHide(this);
        inputField.AskFirst(changeButton.Button, this);
        changeButton
            .OnChargeCoin.Subscribe(_ =>
            {
                answer.OnNext(true);
                Hide();
            })
            .DisposeOnHide(this);
    }

    private async Task OnClickChange(int price, CancellationToken showing)
    {
        var nick = inputField.Text;
        if (!NickNameRules.IsValid(nick))
        {
            systemMessage.ShowMessage("user_nick_rule_txt");
            return;
        }

        var answer = new Answer<ESystemPopupResult>(ESystemPopupResult.Cancel);
        await rootCanvasPresenterFactory.Open<WindowChangeNicknameCheckPresenter>(window =>
            window.Show(TextSetter.FromFormat("user_nick_change_confirm", nick), price, answer).HideOnHide(this)
        );
        if (await answer.First.While(showing) != ESystemPopupResult.Yes || !await userInfo.RequestSetNick(nick))
            return;

        systemMessage.ShowMessage("reset_nick_msg");
        if (!showing.IsCancellationRequested)
            Hide();
    }
}
