namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Who has pushed the boss further, and what it has brought.</summary>
[ResourceKey("Clip_Push_Result")]
public sealed class ClipPushResultPresenter : ResultClip<IInGamePushResultModel>
{
    private const float SecondsToPush = 1;

    [Part]
    private readonly BarImageScaler allyPushBar = null!;

    [Part]
    private readonly TextSetter? allyPushRateText;

    [Part]
    private readonly TextSetter? enemyPushRateText;

    [Part]
    private readonly ResultRewards rewards = null!;

    private float allyPushRate;

    /// <summary>Where the bar begins to move.</summary>
    public float InitPushRate { get; set; } = 0.5f;

    protected override void OnSetup(IInGamePushResultModel model)
    {
        ShowEnd(model.AllyPlayer, model.EnemyPlayer, model.Win, false, model.Surrender, model.RequestClose);
        rewards.Object.SetActive(model.Win);
        rewards.Set(model.RewardInfo);
        allyPushRate = model.Win ? model.WinnerPushRate : 1 - model.WinnerPushRate;
        ShowRate(InitPushRate);
        AnimatePushRate();
    }

    private void AnimatePushRate() => Tween.Number(InitPushRate, allyPushRate, SecondsToPush, ShowRate).EndingWith(this);

    private void ShowRate(float rate)
    {
        allyPushBar.Rate = rate;
        allyPushRateText.SetRawTextIfNotNull(Numerals.WriteEvenShare(rate));
        enemyPushRateText.SetRawTextIfNotNull(Numerals.WriteEvenShare(1 - rate));
    }
}
