namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Where raid tokens land after a battle. Then it shows for a moment how many there are.</summary>
public sealed class ButtonGameModePresenter : Presenter, IObtainer
{
    private const float SecondsToOpen = 0.2f;
    private const float SecondsToCount = 0.3f;
    private const float SecondsToLook = 3;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ServerResponseMap serverResponseMap = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    /// <summary>None unless a battle led here.</summary>
    [Inject]
    private readonly OutGameSceneParameter.LastBattleResultInfo? battleResult;

    [Part]
    private readonly Area? collector;

    [Part]
    private readonly Area? raidGaugeRoot;

    [Part]
    private readonly Label? tokenText;

    [Part]
    private readonly BarImageScaler? progressBar;

    [Part]
    private readonly SceneObject? progressFullRoot;

    public EObtainerType ObtainerType => EObtainerType.ButtonGameMode;

    public Transform GetTargetTransform() => collector ?? Transform;

    protected override void OnSetup() =>
        obtainResourceManager
            .CreateHandler(this)
            .DisposeOnHide(this)
            .OnUpdate.Subscribe(_ => ShowRaidTokenGauge().FireAndForget())
            .DisposeOnHide(this);

    private async Task ShowRaidTokenGauge()
    {
        if (battleResult is not { RaidToken: > 0 } || raidGaugeRoot is null)
            return;

        var now = serverResponseMap.Get<RMRaid>().Token.CurrentValue;
        var start = now - battleResult.RaidToken;
        ShowTokens(start);
        raidGaugeRoot.Scale = 0;
        raidGaugeRoot.Object.SetActive(true);
        raidGaugeRoot.ScaleTo(1, SecondsToOpen).InRealTime();
        await Wait(2 * SecondsToOpen);
        Tween.Count(start, now, SecondsToCount, count => ShowTokens((int)count)).InRealTime().EndingWith(this);
        await Wait(SecondsToCount + SecondsToLook);
        raidGaugeRoot.ScaleTo(0, SecondsToOpen).InRealTime().OnComplete(() => raidGaugeRoot.Object.SetActive(false));
    }

    private void ShowTokens(int count)
    {
        var needed = tableFacade.GetIntValueOrDefault("raid_token_challenge", 0);
        tokenText.SetTextIfNotNull($"{Numerals.Write(count)} / {Numerals.Write(needed)}");
        progressFullRoot.SetActiveIfNotNull(count >= needed);
        if (progressBar != null)
            progressBar.Rate = needed > 0 ? (float)count / needed : 1;
    }

    private Task Wait(float seconds) => Task.Delay(TimeSpan.FromSeconds(seconds), Stage.TimeProvider, Showing);
}
