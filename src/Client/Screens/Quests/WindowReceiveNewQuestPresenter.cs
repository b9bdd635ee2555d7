namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Sells a new quest to players who don't want to wait for the next day. It closes when that has come.</summary>
[ResourceKey("Window_Quest_Receive_Confirm")]
public sealed class WindowReceiveNewQuestPresenter : WindowPresenter
{
    [Inject]
    private readonly IQuestModel questModel = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IQuestUpdateRequester questUpdateRequester = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly ButtonPurchasePresenter receiveButton = null!;

    [Part]
    private readonly TextSetterForTime remainTimeText = null!;

    protected override void OnSetup()
    {
        var price = tableFacade.GetIntValueOrDefault("quest_add_cost", 0);
        receiveButton.HideOnHide(this).Show(EGameCoinType.Gem, price, TextSetter.FromSid("receive"));
        receiveButton.BindToOnClick(OnReceiveQuest).DisposeOnHide(this);

        var end = questUpdateRequester.UpdateQuestTimeU.CurrentValue;
        var isLate = end <= timeModel.GetServerUnixTimestamp(); // the day has come, but the server hasn't told its quests yet
        timeModel
            .SecondsUntil(end)
            .Subscribe(
                remainTimeText.SetText,
                _ =>
                {
                    if (!isLate)
                        Hide();
                }
            )
            .DisposeOnHide(this);
    }

    private async Task OnReceiveQuest()
    {
        if (await questModel.RequestNewQuest(""))
            Close();
    }
}
