namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI;

/// <summary>Makes sure before an advert that the player was asked about being followed. Only some devices ask.</summary>
public sealed class IOS14ATTProcessor
{
    public Task CheckAttAndRecommendSetting() => Task.CompletedTask;
}

/// <summary>Recommends to allow it in the device's settings.</summary>
[ResourceKey("Window_Ios_Att_Popup")]
public sealed class WindowIosAttPopupPresenter : Presenter
{
    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    [Part]
    private readonly Button gotoSettingButton = null!;

    protected override void OnSetup()
    {
        var result = new Subject<bool>();
        result.Take(1).Subscribe(Report);
        Disposable.Create(() => result.OnNext(false)).DisposeOnHide(this);
        gotoSettingButton
            .OnClick.Subscribe(_ =>
            {
                result.OnNext(true);
                OpenIOSSetting.OpenSettings();
                Hide();
            })
            .DisposeOnHide(this);
    }

    private void Report(bool isOpened) =>
        gameEventLogger.LogEvent(
            EGameEventKey.ATT_SETTING_POPUP_RESULT,
            gameEventLogger.MakeDefaultParam().AddKeyValue("att_setting_result", $"{isOpened}")
        );
}

/// <summary>Opens the device's settings of this game, where a device has some.</summary>
public static class OpenIOSSetting
{
    public static string? GetSettingsURL()
    {
        Log.Info("this platform is not supported");
        return null;
    }

    public static void OpenSettings() => Log.Info("this platform is not supported");
}
