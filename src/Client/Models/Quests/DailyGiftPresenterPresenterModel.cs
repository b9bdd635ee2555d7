namespace Vorn.Tiel.Model;

using System;
using R3;

/// <summary>One of the day's gifts.</summary>
/// <param name="slot">1 to 3.</param>
public sealed class DailyGiftPresenterPresenterModel(int slot) : IQuestRewardPresenterModel, IDisposable
{
    private readonly ReactiveProperty<int> itemId = new();
    private readonly ReactiveProperty<int> itemCount = new();
    private readonly ReactiveProperty<int> questPoint = new();
    private readonly ReactiveProperty<int> openTime = new();
    private readonly ReactiveProperty<EQuestRewardState> state = new();

    public int Slot => slot;

    public ReadOnlyReactiveProperty<int> ItemId => itemId;

    public ReadOnlyReactiveProperty<int> ItemCount => itemCount;

    public ReadOnlyReactiveProperty<int> QuestPoint => questPoint;

    public ReadOnlyReactiveProperty<int> OpenTime => openTime;

    public ReadOnlyReactiveProperty<EQuestRewardState> State => state;

    public void Update(int itemId, int itemCount, int point)
    {
        this.itemId.Value = itemId;
        this.itemCount.Value = itemCount;
        questPoint.Value = point;
    }

    public void UpdateState(EQuestRewardState state, int openTime)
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
    }
}
