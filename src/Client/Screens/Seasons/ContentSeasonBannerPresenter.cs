namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A season's name and picture, and how long the present one lasts. The piece <c>SeasonBanner</c> draws it.</summary>
[JoinsParts("SeasonBanner")]
public sealed class ContentSeasonBannerPresenter : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly ImageSetter? seasonImage;

    [Part]
    private readonly TextSetter? seasonNumText;

    [Part]
    private readonly TextSetter? seasonTitleText;

    [Part]
    private readonly TextSetterForTime? seasonEndTimeText;

    protected override void OnSetup(int seasonId)
    {
        seasonNumText.SetTextFormatIfNotNull("season_number", seasonId);
        if (tableFacade.GetTable<TableSeason>().GetValueOrDefault(seasonId) is { } season)
        {
            seasonImage?.SetImage(season.rid_img);
            seasonTitleText.SetTextFormatIfNotNull(season.sid_name, seasonId);
        }

        var isPresent = seasonId == seasonModel.SeasonId.CurrentValue;
        seasonEndTimeText.SetActiveIfNotNull(isPresent);
        if (isPresent)
            seasonModel
                .SeasonEndTime.Select(timeModel.SecondsUntil)
                .Switch()
                .Subscribe(left => seasonEndTimeText?.SetText(left))
                .DisposeOnHide(this);
    }
}
