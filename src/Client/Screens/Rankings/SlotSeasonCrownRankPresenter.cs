namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A player's place among those with the most crowns. A tap leads to their profile.</summary>
public sealed class SlotSeasonCrownRankPresenter : Presenter<int, ISeasonCrownRankItemModel, bool>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly RankSetter rankSetter = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly ClanNameSetter clanNameSetter = null!;

    [Part]
    private readonly CrownIconSetter crownIconSetter = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly SceneObject userBGImage = null!;

    protected override void OnSetup(int season, ISeasonCrownRankItemModel model, bool isUser)
    {
        this.BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowProfilePresenter>(w => w.Show(model.UserId))).DisposeOnHide(this);
        rankSetter.SetRank(model.Rank);
        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, model.CardId, false);
        nickNameSetter.Set(model.NickName ?? "", model.PassSeason >= season);
        clanNameSetter.SetClan(model.ClanMarkId, model.ClanName);
        crownIconSetter.SetCrownIcon(model.UserId);
        crownText.Text = Numerals.Write(model.Crown);
        userBGImage.SetActive(isUser);
    }
}

/// <summary>One of the best players of an earlier season, in few words.</summary>
public sealed class SlotSimpleSeasonCrownRankPresenter : Presenter<int, ISimpleSeasonCrownRankItemModel>
{
    [Part]
    private readonly RankSetter rankSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    protected override void OnSetup(int season, ISimpleSeasonCrownRankItemModel model)
    {
        rankSetter.SetRank(model.Rank);
        nickNameSetter.Set(model.NickName ?? "", model.PassSeason >= season);
    }
}
