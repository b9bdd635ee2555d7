namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>How many friends there are, and a way to ask where they are now. It takes what else to do with the answer, if anything.</summary>
public sealed class SlotFriendListTitlePresenter : Presenter<Action?>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IFriendModel friendModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IFriendOnlineStateUpdater friendOnlineStateUpdater = null!;

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly Button refreshOnlineStateButton = null!;

    protected override void OnSetup(Action? onRefreshed)
    {
        var most = tableFacade.GetIntValueOrDefault("friend_list_max", 0);
        friendModel.FriendCount.SubscribeToText(countText, count => $"{count}/{most}").DisposeOnHide(this);
        friendOnlineStateUpdater
            .IsEnableRefreshForOften.Subscribe(refreshOnlineStateButton.Object, static (isReady, b) => b.SetGrayScale(!isReady))
            .DisposeOnHide(this);
        refreshOnlineStateButton.BindToOnClick(() => Refresh(onRefreshed)).DisposeOnHide(this);
    }

    private async Task Refresh(Action? onRefreshed)
    {
        if (!friendOnlineStateUpdater.IsEnableRefreshForOften.CurrentValue)
            systemMessage.ShowMessage("btn_cooltime_msg");
        else if (await friendOnlineStateUpdater.UpdateAllOnlineState(EUpdateFriendOnlineStateCoolTime.Short).While(Showing))
            onRefreshed?.Invoke();
    }
}
