namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <summary>The player's jokers. Each stands for a copy of any card of its grade.</summary>
public sealed class JokerCardModel : ModelBase
{
    private readonly Dictionary<ECardGrade, ReactiveProperty<int>> counts = Enum.GetValues<ECardGrade>()
        .Where(static grade => grade != ECardGrade.Undefined)
        .ToDictionary(static grade => grade, static _ => new ReactiveProperty<int>());
    private Dictionary<int, tc_item> jokers = [];

    public JokerCardModel(ServerResponseMap responseMap, TableFacade tableFacade)
    {
        var items = responseMap.Get<RMListItem>();
        tableFacade.OnReady(items).Subscribe(_ => Init(tableFacade.GetTable<TableItem>(), items)).AddToModel(this);
    }

    public ReadOnlyReactiveProperty<int> GetCount(ECardGrade grade) =>
        counts.GetValueOrDefault(grade) ?? throw new ArgumentException("Invalid card grade");

    public bool IsJokerCard(int itemId) => jokers.ContainsKey(itemId);

    public void SetJokerCardCount(ECardGrade grade, int count)
    {
        if (counts.TryGetValue(grade, out var known))
            known.Value = count;
    }

    /// <summary>Follows an entry of the player's items, if it is a joker.</summary>
    public void AddItem(RMListItem.Item item)
    {
        if (!jokers.TryGetValue(item.id_item, out var row))
            return;

        var grade = (ECardGrade)row.cvalue;
        if (grade == ECardGrade.Undefined)
            Log.Error($"-76508|Invalid joker card grade. (item id : {item.id_item})");
        else
            item.cnt.Subscribe(count => SetJokerCardCount(grade, count)).AddToModel(this);
    }

    private void Init(TableItem table, RMListItem items)
    {
        jokers = table.Where(static row => row.GetItemCategory() == EItemCategory.joker).ToDictionary(static row => row.id_item);
        foreach (var item in items)
            AddItem(item);
        items.Container.OnAdd.Subscribe(item => AddItem(item.Value)).AddToModel(this);
    }
}
