namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <inheritdoc cref="IQuestPointBoxModel"/>
public sealed class QuestPointBoxModel(ServerResponseMap responseMap) : IQuestPointBoxModel
{
    private readonly QuestPointBoxInfo box = responseMap.Get<RMQuest>().QuestPointBoxInfo;

    public ReadOnlyReactiveProperty<int> RewardId => box.Id;

    public ReadOnlyReactiveProperty<int> RequiredPoint => box.RequiredPoint;

    public ReadOnlyReactiveProperty<int> Point => box.Point;

    public Task<List<ItemInfo>?> RequestQuestPointBox() => new RequestQuestBox().RequestObtained();
}
