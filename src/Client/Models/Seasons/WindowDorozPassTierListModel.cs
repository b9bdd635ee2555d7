namespace Vorn.Tiel.Model;

using Vorn.Table;

/// <summary>What the window of all tiers asks.</summary>
public sealed class WindowDorozPassTierListModel(TableFacade tableFacade, ISeasonModel seasonModel, IDorozPassModel dorozPassModel)
    : ModelBase
{
    public TableFacade TableFacade => tableFacade;

    public ISeasonModel SeasonModel => seasonModel;

    public IDorozPassModel DorozPassModel => dorozPassModel;
}
