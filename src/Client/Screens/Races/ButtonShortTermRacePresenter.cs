namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Where the player stands in the short race, and how long it lasts. It tells of a new one, and of the last hour.</summary>
public sealed class ButtonShortTermRacePresenter : Presenter<IShortTermRaceModel>
{
    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly RewardSequenceProcessor rewardSequenceProcessor = null!;

    /// <summary>"Ready" or "Started".</summary>
    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly RankSetter rankSetter = null!;

    /// <summary>Stands in for a rank that the player doesn't have yet.</summary>
    [Part]
    private readonly SceneObject unrankedSign = null!;

    [Part]
    private readonly TextSetter messageText = null!;

    [Part]
    private readonly TextSetterForTime timeText = null!;

    /// <summary>"new" in the place of the time left, or "end"; "none" once the player has looked.</summary>
    [Part]
    private readonly StateActivator notice = null!;

    /// <summary>Lasts as long as the last hour.</summary>
    [Part]
    private readonly SceneObject nearEndTimeEffect = null!;

    /// <summary>The player has done something for the race, and waits for a new rank.</summary>
    private bool changedMyCondVal;

    protected override void OnSetup(IShortTermRaceModel model)
    {
        notice.SetState("none");
        model
            .State.CombineLatest(model.IsJoined, static (state, isJoined) => (state, isJoined))
            .Subscribe(now => ShowPhase(model, now.state, now.isJoined))
            .DisposeOnHide(this);

        // In this order: the first rank is no news.
        model.MyRank.Subscribe(rank => ShowRank(model, rank)).DisposeOnHide(this);
        model.MyCondValue.Subscribe(_ => changedMyCondVal = true).DisposeOnHide(this);
        model
            .RemainingTime.Subscribe(left =>
            {
                timeText.SetText(left);
                nearEndTimeEffect.SetActive(IsLastHour(model));
                if (IsLastHour(model) && model.IsShowNearRaceEndNotice())
                    notice.SetState("end");
            })
            .DisposeOnHide(this);
        this.BindToOnClick(() => OnClickSlot(model)).DisposeOnHide(this);
    }

    private static bool IsLastHour(IShortTermRaceModel model) =>
        model is { State.CurrentValue: EShortTermRaceState.Started, IsJoined.CurrentValue: true } && model.IsNearRaceEndTime();

    private void ShowPhase(IShortTermRaceModel model, EShortTermRaceState state, bool isJoined)
    {
        if (state == EShortTermRaceState.None)
            return;

        var isRacing = state == EShortTermRaceState.Started && isJoined;
        stateActivator.SetState(isRacing ? "Started" : "Ready");
        messageText.SetText(state == EShortTermRaceState.Ready ? "compete_ready" : "compete_not_join");
        notice.SetState(isRacing && model.IsNewRace() ? "new" : "none");
    }

    private void ShowRank(IShortTermRaceModel model, int rank)
    {
        if (changedMyCondVal)
            Area.Play(Movement.Jump);
        changedMyCondVal = false;
        var isRanked = rank > 0 && model.MyCondValue.CurrentValue > 0;
        rankSetter.SetActive(isRanked);
        unrankedSign.SetActive(!isRanked);
        if (isRanked)
            rankSetter.SetRank(rank);
    }

    /// <summary>The end of the last race comes before the present one.</summary>
    private async Task OnClickSlot(IShortTermRaceModel model)
    {
        var result = await model.TryGetPrevRaceReward();
        if (result.Rank > 0)
        {
            if (await rootCanvasPresenterFactory.Open<ClipShortTermRaceResultPresenter>(c => c.Show(result)) is { IsShow: true } clip)
                await clip.OnHideAsObservable().FirstAsync();
            await rewardSequenceProcessor.OpenBoxes(result.Rewards);
        }

        switch (model.State.CurrentValue)
        {
            case EShortTermRaceState.Ready:
                systemMessage.ShowMessage("compete_ready_sys");
                break;
            case EShortTermRaceState.Started when !model.IsJoined.CurrentValue:
                systemMessage.ShowMessage("compete_not_join_sys");
                break;
            case EShortTermRaceState.Started:
                await rootCanvasPresenterFactory.Open<WindowShortTermRaceGroupRankPresenter>(w => w.Show(model));
                model.ConfirmNewRaceNotice();
                if (IsLastHour(model))
                    model.ConfirmEndRaceNotice();
                notice.SetState("none");
                break;
        }
    }
}
