namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>A clan that was found or suggested. A tap tells more about it.</summary>
public sealed class SlotClanPresenter : Presenter<ClanInfo>
{
    [Inject]
    private readonly IClanInfoModel clanInfoModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly Label clanNameText = null!;

    [Part]
    private readonly Label clanMemberCountText = null!;

    [Part]
    private readonly Label crownCountText = null!;

    protected override void OnSetup(ClanInfo clan)
    {
        clan.ClanMark.Subscribe(clanImageSetter, static (mark, setter) => setter.SetClanMark(mark)).DisposeOnHide(this);
        clanNameText.Text = clan.ClanName.Value ?? "";
        clan.MemberCount.SubscribeToText(clanMemberCountText, ClanTexts.GetMemberCount).DisposeOnHide(this);
        clan.Crown.SubscribeToCount(crownCountText).DisposeOnHide(this);
        this.BindToOnClick(() => Open(clan.ClanId.Value)).DisposeOnHide(this);
    }

    private async Task Open(int clanId)
    {
        var clan = await clanInfoModel.RequestGetClanInfo(clanId);
        if (clan.ClanInfo is not null)
            await rootCanvasPresenterFactory.Open<WindowClanInfoPresenter>(window => window.Show(clan));
    }
}
