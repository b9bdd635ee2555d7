namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Leads to the seven gifts of new players, or of those who came back. It is there as long as some are left.</summary>
public sealed class ButtonAttendanceEventPresenter : Presenter
{
    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly IAttendanceEventModel attendanceEventModel = null!;

    [Part]
    private readonly Image bannerImage = null!;

    [Part]
    private readonly Button button = null!;

    protected override void OnSetup()
    {
        if (!attendanceEventModel.TryGetAttendanceEventInfo(out var info))
            return;

        bannerImage.SetSprite(spriteAssetContainer, info.RidBanner);
        button
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowAttendanceEventPresenter>(window => window.Show(info)))
            .DisposeOnHide(this);
    }
}
