namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Hands out what a pass brings today.</summary>
[ResourceKey("Clip_Login_Pass_Reward")]
public sealed class ClipLoginPassRewardPresenter : Presenter<ILoginPassModelBase>
{
    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly SlotRewardPresenter slotRewardPresenter = null!;

    [Part]
    private readonly TextSetterForTime leftDayText = null!;

    [Part]
    private readonly Button receiveButton = null!;

    protected override void OnSetup(ILoginPassModelBase pass)
    {
        titleText.SetText(pass.TcShopProduct?.sid_name);
        slotRewardPresenter.HideOnHide(this).Show(pass.DailyReward.ItemId, pass.DailyReward.ItemCount);
        pass.LeftTimeSec.Subscribe(leftDayText.SetText).DisposeOnHide(this);
        receiveButton.BindToOnClick(() => Receive(pass)).DisposeOnHide(this);
    }

    private async Task Receive(ILoginPassModelBase pass)
    {
        var reward = pass.DailyReward;
        var request = Request(pass);
        await obtainResourceProcessor.Process(this, reward.ItemId, reward.ItemCount, request, slotRewardPresenter.Transform, false);
        Hide();
    }

    private static async Task<List<ItemInfo>?> Request(ILoginPassModelBase pass) =>
        await pass.RequestReward() is (true, var items) ? items : null;
}
