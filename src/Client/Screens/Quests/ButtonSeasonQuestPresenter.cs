namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Leads to the season's quests, and shows how far the present one is, or when it opens.</summary>
public sealed class ButtonSeasonQuestPresenter : Presenter
{
    private const int LastTier = 20;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly ServerCacheModel serverCacheModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly ISeasonQuestModel seasonQuestModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly Button button = null!;

    /// <summary>A reward waits.</summary>
    [Part]
    private readonly SceneObject emphasisRoot = null!;

    [Part]
    private readonly Label tierText = null!;

    [Part]
    private readonly SceneObject gaugeRoot = null!;

    [Part]
    private readonly BarImageScaler gauge = null!;

    [Part]
    private readonly SceneObject gaugeFullRoot = null!;

    [Part]
    private readonly Label gaugeText = null!;

    [Part]
    private readonly TextSetterForTime timeText = null!;

    protected override void OnSetup()
    {
        button.BindToOnClick(OnClick).DisposeOnHide(this);
        seasonQuestModel
            .ReceivableInfoValue.Subscribe(emphasisRoot, static (reward, light) => light.SetActive(!reward.IsEmpty))
            .DisposeOnHide(this);
        seasonQuestModel.ProgressTier.Select(Follow).Switch().Subscribe(Draw).DisposeOnHide(this);
    }

    /// <summary>The tier that the player works on, and after the last one that.</summary>
    private Observable<TierState> Follow(int progressTier)
    {
        var tier = Math.Min(progressTier, LastTier);
        if (seasonQuestModel.SeasonQuestTierInfos.FirstOrDefault(info => info.Tier == tier) is not { } info)
        {
            if (progressTier > LastTier)
                Log.Error("-76423|ButtonSeasonQuestPresenter - 최대 티어 정보 없음");
            return Observable.Empty<TierState>();
        }

        return info
            .UnlockTime.CombineLatest(
                seasonQuestModel.Pass,
                timeModel.CurServerTimeStampObservable,
                info.Condition,
                (unlock, hasPass, now, condition) =>
                    new TierState(tier, hasPass || progressTier > LastTier ? 0 : Math.Max(0, unlock - now), condition)
            )
            .DistinctUntilChanged();
    }

    private void Draw(TierState now)
    {
        var isLocked = now.SecondsLeft > 0;
        var value = Math.Min(now.Condition.CurValue, now.Condition.MaxValue);
        tierText.Text = $"{now.Tier}";
        gaugeRoot.SetActive(!isLocked);
        gauge.Rate = (float)value / Math.Max(1, now.Condition.MaxValue);
        gaugeFullRoot.SetActive(now.Condition.CurValue >= now.Condition.MaxValue);
        gaugeText.Text = $"{Numerals.Write(value)}/{Numerals.Write(now.Condition.MaxValue)}";
        timeText.SetActive(isLocked);
        timeText.SetText(now.SecondsLeft);
    }

    private async Task OnClick()
    {
        if (!seasonQuestModel.DurationTime.CurrentValue.IsIn(timeModel.GetServerUnixTimestamp()))
        {
            systemMessage.ShowMessage("season_quest_reset_msg");
            return;
        }

        await rootCanvasPresenterFactory.Open<WindowSeasonQuestPresenter>(static window => window.Show());
        if (
            !serverCacheModel.ContentOpen.ConfirmSeasonQuestPassContentOpen.CurrentValue
            && await rootCanvasPresenterFactory.Open<ClipSeasonQuestContentOpenPresenter>(static clip => clip.Show()) is { } clip
        )
        {
            await clip.OnHideAsObservable().FirstAsync();
            serverCacheModel.ContentOpen.SetSeasonQuestContentConfirm(true);
        }
    }

    private readonly record struct TierState(int Tier, int SecondsLeft, Condition Condition);
}
