namespace Vorn.Tiel.Model;

using R3;
using Vorn.Table;
using Vorn.Tiel.Table;

/// <summary>Whether the game has runes.</summary>
public sealed class RuneConfig : ModelBase
{
    public RuneConfig(TableFacade tableFacade) =>
        tableFacade
            .OnLoadComplete()
            .Subscribe(_ => On = tableFacade.GetTable<TableCommonHost>().GetNumericBoolValueOrDefault("rune_switch", false))
            .AddToModel(this);

    public static bool On { get; private set; }
}
