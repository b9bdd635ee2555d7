namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Invites players who have reached a level to the pass that rewards it.</summary>
[ResourceKey("Window_Level_Pass_AD")]
public sealed class WindowLevelPassAdPresenter : Presenter<IObserver<EConfirmResult>>
{
    [Inject]
    private readonly ILevelPassModel levelPassModel = null!;

    [Inject]
    private readonly LevelStagePass pass = null!;

    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly ConfirmBinder confirmBinder = null!;

    [Part]
    private readonly TextSetter? infoText;

    protected override void OnSetup(IObserver<EConfirmResult> asker)
    {
        var answer = new Answer<EConfirmResult>();
        confirmBinder.Bind(this, answer);
        infoText?.SetText(levelPassModel.ReceivableRewardCount.CurrentValue > 0 ? "level_pass_ad_info" : "level_pass_ad_buy");
        PassOn(answer, asker).FireAndForget();
        if (!levelPassModel.CompleteAllLevel.CurrentValue)
            return;

        Log.Error("레벨 패스를 모두 완료 했는데 LevelPassAd 창을 띄울려고 시도했다.");
        Hide();
    }

    private async Task PassOn(Answer<EConfirmResult> answer, IObserver<EConfirmResult> asker)
    {
        var result = await answer;
        var isWanted = result == EConfirmResult.Yes;
        asker.OnNext(result);
        asker.OnCompleted();
        gameEventLogger.LogEvent(
            EGameEventKey.SHOW_LEVEL_PASS_AD,
            gameEventLogger.MakeDefaultParam().AddKeyValue("event_result", isWanted ? "true" : "false")
        );
        if (!isWanted || await rootCanvasPresenterFactory.Create<WindowLevelPassPresenter>() is not { IsShow: false } window)
            return;

        window.Show();
        pass.LogShown("ad");
    }
}
