namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Table;

/// <summary>Crystal crowns, which add up over the seasons to a reward.</summary>
public interface ICrystalCrownModel
{
    ReadOnlyReactiveProperty<int> CrystalCrown { get; }

    /// <summary>What the reward takes.</summary>
    ReadOnlyReactiveProperty<int> MaxCrystalCrown { get; }

    ReadOnlyReactiveProperty<bool> Receivable { get; }

    /// <returns>None when the server refused.</returns>
    Task<List<ItemInfo>?> RequestReward();
}

/// <inheritdoc cref="ICrystalCrownModel"/>
public sealed class CrystalCrownModel : ModelBase, ICrystalCrownModel
{
    private readonly ReactiveProperty<int> maxCrystalCrown = new();

    public CrystalCrownModel(ServerResponseMap responseMap, TableFacade tableFacade)
    {
        CrystalCrown = responseMap.Get<RMUser>().CrystalCrown;
        tableFacade
            .OnLoadComplete()
            .Subscribe(_ => maxCrystalCrown.Value = tableFacade.GetIntValueOrDefault("crystal_crown_reward_point", 10000))
            .AddToModel(this);
        Receivable = CrystalCrown
            .CombineLatest(maxCrystalCrown, static (crowns, needed) => crowns >= needed)
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);
    }

    public ReadOnlyReactiveProperty<int> CrystalCrown { get; }

    public ReadOnlyReactiveProperty<int> MaxCrystalCrown => maxCrystalCrown;

    public ReadOnlyReactiveProperty<bool> Receivable { get; }

    public Task<List<ItemInfo>?> RequestReward() => new RequestCrystalCrownReward().RequestObtained();
}
