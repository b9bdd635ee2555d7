namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Takes a code that somebody has given to the player. What it brings comes by mail.</summary>
[ResourceKey("Window_Coupon")]
public sealed class WindowCouponPresenter : WindowPresenter
{
    [Inject]
    private readonly ICouponModel couponModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Part]
    private readonly TextInput inputField = null!;

    [Part]
    private readonly Button inputButton = null!;

    protected override void OnSetup()
    {
        inputField.Text = "";
        inputButton.BindToOnClick(() => OnInputCoupon(Showing)).DisposeOnHide(this);
        inputField.AskFirst(inputButton, this);
    }

    private async Task OnInputCoupon(CancellationToken showing)
    {
        if (string.IsNullOrWhiteSpace(inputField.Text))
        {
            systemMessage.ShowMessage("enter_coupon_msg");
            return;
        }

        if (!await couponModel.RequestUseCoupon(inputField.Text))
            return;

        systemMessage.ShowMessage("coupon_regist_success_msg");
        if (!showing.IsCancellationRequested)
            Hide();
    }
}
