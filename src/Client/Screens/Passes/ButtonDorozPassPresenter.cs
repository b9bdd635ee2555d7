namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Leads to the season's pass, and shows how far its next tier is. Souls won in a battle land here.</summary>
public sealed class ButtonDorozPassPresenter : Presenter, IObtainer
{
    private const float LongestLock = 10;

    [Inject]
    private readonly IDorozPassModel dorozPassModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    /// <summary>None unless a battle led here.</summary>
    [Inject]
    private readonly OutGameSceneParameter.LastBattleResultInfo? lastBattleResult;

    [Part]
    private readonly Button button = null!;

    /// <summary>"Normal", or "IsExistReward" while one can be taken.</summary>
    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly DorozPassTierIconSetter? tierIconSetter;

    [Part]
    private readonly Label soulText = null!;

    [Part]
    private readonly BarImageScaler soulGauge = null!;

    [Part]
    private readonly Area? obtainTransform;

    public EObtainerType ObtainerType => EObtainerType.ButtonDorozPass;

    public Transform GetTargetTransform() => obtainTransform ?? Transform;

    protected override void OnSetup()
    {
        var handler = obtainResourceManager.CreateHandler(this).DisposeOnHide(this);
        handler.OnUpdate.Subscribe(this, static (_, target) => target.Area.Play(Movement.Jump)).DisposeOnHide(this);
        if (lastBattleResult is { Soul: > 0, PrevDorozPassModelSnapshot: { } before })
        {
            handler.LockWhile(LongestLock).DisposeOnHide(this);
            ShowTier(before.IsExistReward, before.IsTimeLock, before.LimitOrUnlockedTier);
            ShowSouls(DorozPassUtility.GetShownSouls(before.CurSoul, before.IsTimeLock));
        }

        handler
            .Combine(
                dorozPassModel.IsExistReward.CombineLatest(
                    dorozPassModel.IsTimeLock,
                    dorozPassModel.ObjectiveTier,
                    static (hasReward, isLocked, tier) => (hasReward, isLocked, tier)
                )
            )
            .Where(static now => !now.IsLocked)
            .Subscribe(now => ShowTier(now.Value.hasReward, now.Value.isLocked, now.Value.tier))
            .DisposeOnHide(this);
        handler
            .Combine(dorozPassModel.CurSoul.CombineLatest(dorozPassModel.IsTimeLock, DorozPassUtility.GetShownSouls))
            .Where(static now => !now.IsLocked)
            .Subscribe(now => ShowSouls(now.Value))
            .DisposeOnHide(this);
        button.BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowDorozPassPresenter>(static w => w.Show(null))).DisposeOnHide(this);
    }

    private void ShowTier(bool hasReward, bool isLocked, int tier)
    {
        stateActivator.SetState(hasReward ? "IsExistReward" : "Normal");
        tierIconSetter?.Set(tier, isLocked);
    }

    private void ShowSouls(int souls)
    {
        soulText.Text = $"{Numerals.Write(souls)}/{Numerals.Write(dorozPassModel.MaxSoulPerTier)}";
        soulGauge.Rate = (float)souls / dorozPassModel.MaxSoulPerTier;
    }
}
