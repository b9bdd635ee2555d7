namespace Vorn.Tiel.Model;

using System;
using R3;

/// <inheritdoc cref="IQuestRewardPresenterModel"/>
public class QuestRewardPresenterModel : IQuestRewardPresenterModel, IDisposable
{
    private readonly ReactiveProperty<int> itemId = new();
    private readonly ReactiveProperty<int> itemCount = new();
    private readonly ReactiveProperty<int> questPoint = new();
    private readonly ReactiveProperty<int> openTime = new();
    private readonly ReactiveProperty<EQuestRewardState> state = new();

    public ReadOnlyReactiveProperty<int> ItemId => itemId;

    public ReadOnlyReactiveProperty<int> ItemCount => itemCount;

    public ReadOnlyReactiveProperty<int> QuestPoint => questPoint;

    public ReadOnlyReactiveProperty<int> OpenTime => openTime;

    public ReadOnlyReactiveProperty<EQuestRewardState> State => state;

    public void Update(int itemId, int itemCount, int questPoint)
    {
        this.itemId.Value = itemId;
        this.itemCount.Value = itemCount;
        this.questPoint.Value = questPoint;
    }

    public void UpdateState(EQuestRewardState state, int openTime = 0)
    {
        this.state.Value = state;
        this.openTime.Value = openTime;
    }

    public void Dispose()
    {
        itemId.Dispose();
        itemCount.Dispose();
        questPoint.Dispose();
        openTime.Dispose();
        state.Dispose();
        GC.SuppressFinalize(this);
    }
}

/// <summary>One of the day's gifts.</summary>
/// <param name="slot">1 to 3.</param>
public sealed class DailyGiftPresenterPresenterModel(int slot) : QuestRewardPresenterModel
{
    public int Slot => slot;
}
