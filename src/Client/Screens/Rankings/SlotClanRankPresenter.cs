namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>A clan's place, by its crowns or by its points in the race. A tap tells more of it.</summary>
public sealed class SlotClanRankPresenter : Presenter<int, ClanInfo>
{
    [Inject]
    private readonly IClanInfoModel clanInfoModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Part]
    private readonly RankSetter rankSetter = null!;

    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly Label clanNameText = null!;

    [Part]
    private readonly Label clanMemberCountText = null!;

    [Part]
    private readonly Label scoreText = null!;

    /// <summary>Whether it is the race that counts.</summary>
    public bool IsRace { get; set; }

    protected override void OnSetup(int rank, ClanInfo clan)
    {
        rankSetter.SetRank(rank);
        clan.ClanMark.Subscribe(clanImageSetter, static (mark, setter) => setter.SetClanMark(mark)).DisposeOnHide(this);
        clanNameText.Text = clan.ClanName.Value ?? "";
        clan.MemberCount.SubscribeToText(clanMemberCountText, ClanTexts.GetMemberCount).DisposeOnHide(this);
        (IsRace ? clan.RaceTrackScore : clan.Crown).SubscribeToCount(scoreText).DisposeOnHide(this);
        this.BindToOnClick(() => Open(clan)).DisposeOnHide(this);
    }

    private async Task Open(ClanInfo ranked)
    {
        if (ranked.MemberCount.Value < 1)
        {
            systemMessage.ShowMessage("racetrack_clan_ranking_disband");
            return;
        }

        var clan = await clanInfoModel.RequestGetClanInfo(ranked.ClanId.Value);
        if (clan.ClanInfo is not null)
            await rootCanvasPresenterFactory.Open<WindowClanInfoPresenter>(window => window.Show(clan));
    }
}
