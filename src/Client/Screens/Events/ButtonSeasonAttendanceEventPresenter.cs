namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Leads to the calendar of the season.</summary>
public sealed class ButtonSeasonAttendanceEventPresenter : Presenter<tc_season_attendance>
{
    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Image iconImage = null!;

    [Part]
    private readonly Button button = null!;

    protected override void OnSetup(tc_season_attendance season)
    {
        iconImage.SetSprite(spriteAssetContainer, season.rid_icon);
        button
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowSeasonAttendanceEventPresenter>(window => window.Show(season)))
            .DisposeOnHide(this);
    }
}
