namespace Vorn.Tiel.Model;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="IQuestUpdateRequester"/>
public sealed class QuestUpdateRequester : ModelBase, IQuestUpdateRequester
{
    private static readonly TimeSpan QuestionBreak = TimeSpan.FromSeconds(3);

    private readonly RMQuest quest;
    private readonly ITimeModel timeModel;
    private readonly ReactiveProperty<int> updateQuestTimeU = new();
    private readonly SerialDisposable nextDay = new();

    public QuestUpdateRequester(ServerResponseMap responseMap, ITimeModel timeModel)
    {
        (quest, this.timeModel) = (responseMap.Get<RMQuest>(), timeModel);
        nextDay.AddToModel(this);
        updateQuestTimeU.AddToModel(this);
        quest.UpdateQuestTimeU.Subscribe(WaitForNextDay).AddToModel(this);
    }

    public ReadOnlyReactiveProperty<int> UpdateQuestTimeU => updateQuestTimeU;

    private void WaitForNextDay(int day)
    {
        var next = day + Quest.NewQuestCoolTime;
        updateQuestTimeU.Value = next;
        if (day > 0 && next >= timeModel.GetServerUnixTimestamp())
            nextDay.Disposable = timeModel.At(next).Subscribe(_ => RequestQuestInfo(day).FireAndForget());
    }

    /// <summary>The server's day may begin a little later.</summary>
    private async Task RequestQuestInfo(int day)
    {
        while (this.MayAsk() && quest.UpdateQuestTimeU.CurrentValue == day)
        {
            await new RequestQuestInfo().InBackground().Request();
            await Task.Delay(QuestionBreak, Stage.Current.TimeProvider);
        }
    }
}
