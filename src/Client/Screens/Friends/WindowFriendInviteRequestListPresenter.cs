namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Who wants to be the player's friend.</summary>
[ResourceKey("Window_Friend_Request_List")]
public sealed class WindowFriendInviteRequestListPresenter : WindowPresenter
{
    [Inject]
    private readonly IFriendModel friendModel = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly TextSetter requestCountText = null!;

    [Part]
    private readonly SceneObject emptyTextObject = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    protected override void OnSetup()
    {
        dataProvider.Bind<SlotFriendInviteRequestPresenter, FriendRow>(this, static (slot, row) => slot.Show(row.Friend));
        Observable
            .Merge(friendModel.OnInviteAdded().AsUnitObservable(), friendModel.OnInviteRemoved().AsUnitObservable())
            .Prepend(Unit.Default)
            .OncePerFrame()
            .Subscribe(this, static (_, window) => window.List().FireAndForget())
            .DisposeOnHide(this);
    }

    private async Task List()
    {
        var requests = await friendModel.GetInvitations().While(Showing);
        var rows = dataProvider.CellDataInfos;
        rows.Clear();
        rows.AddRange(requests.Select(static friend => new FriendRow(friend)));
        dataProvider.Refresh().FireAndForget();
        emptyTextObject.SetActive(rows.Count == 0);
        requestCountText.SetTextFormat("friend_applicant_cnt", rows.Count, tableFacade.GetIntValueOrDefault("friend_applicant_max", 0));
        friendModel.ReadInvite();
    }
}
