namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>What a quest or a gift brings, points included, and whether it may be taken. Its owner says what a tap does.</summary>
[JoinsParts("QuestReward")]
public sealed class SlotQuestRewardPresenter : Presenter<IQuestRewardPresenterModel>
{
    private static readonly RewardErrors Errors = new(
        "-76235|[SlotQuestRewardPresenter] Not found tc_rcard",
        "-76472|[SlotQuestRewardPresenter] Not found tcRdCard",
        "-76483|[Quest] Not support item category rune, drune in quest reward."
    );

    private readonly SerialDisposable timerDisposable = new();

    [Inject]
    private readonly IQuestDailyGiftModel questDailyGiftModel = null!;

    [Part]
    private readonly int slot;

    [Part]
    private readonly Button button = null!;

    /// <summary>One for each <see cref="EQuestRewardState"/>.</summary>
    [Part]
    private readonly StateActivator slotActivator = null!;

    [Part]
    private readonly RewardItemView item = null!;

    [Part]
    private readonly Label pointText = null!;

    [Part]
    private readonly TextSetterForTime? remainTimeText;

    /// <summary>1 to 3 for gifts.</summary>
    public int Slot => slot;

    public EQuestRewardState State { get; private set; }

    /// <summary>Where the points fly from.</summary>
    public Area QuestIconTransform => pointText.Area;

    /// <param name="func">Is told the place and its state.</param>
    public IDisposable BindToOnClick(Func<int, EQuestRewardState, Task> func) =>
        button.BindToOnClick(() => func(slot, State)).DisposeOnDestroy(this);

    protected override void OnSetup(IQuestRewardPresenterModel model)
    {
        model
            .ItemId.CombineLatest(model.ItemCount, static (id, count) => (id, count))
            .Where(static reward => reward.id != 0)
            .Subscribe(item, static (reward, view) => view.Show(reward.id, reward.count, Errors))
            .DisposeOnHide(this);
        model.State.CombineLatest(model.OpenTime, static (state, _) => state).Subscribe(ShowState).DisposeOnHide(this);
        model
            .QuestPoint.Subscribe(pointText, static (points, text) => text.SetCount(points, EIntToStringFormat.PlusNumber))
            .DisposeOnHide(this);
    }

    protected override void OnHide() => timerDisposable.Disposable = null;

    private void ShowState(EQuestRewardState state)
    {
        State = state;
        slotActivator.SetState($"{state}");
        timerDisposable.Disposable =
            state == EQuestRewardState.CoolTime
                ? questDailyGiftModel.CoolTimer.InSeconds().Subscribe(seconds => remainTimeText?.SetText(seconds))
                : null;
    }
}
