namespace Vorn.Tiel.HostRender.Controller;

using global::System.Collections.Generic;
using Vorn.Tiel.Host.Enum;

/// <summary>Shows how many of its kind stand together, in another way when a rune makes more of it.</summary>
public sealed class NoiseOneController : UnitConnectionController
{
    private List<ConnectionData> sortedConnectionSpRuneDataList = [];

    /// <summary>None until the unit's runes are known.</summary>
    private bool? spRuneEquipped;

    public List<ConnectionData> ConnectionNodesSpRune { get; init; } = [];

    protected override IReadOnlyList<ConnectionData> SortedConnectionDataList
    {
        get
        {
            if (Data is { } data)
                spRuneEquipped ??= data.GetRuneValue(RuneBuffKey.rune_sp_link_spd_up) > 0;
            return spRuneEquipped == true ? sortedConnectionSpRuneDataList : base.SortedConnectionDataList;
        }
    }

    public override void OnAwake()
    {
        base.OnAwake();
        sortedConnectionSpRuneDataList = Sort(ConnectionNodesSpRune);
    }

    public override void End()
    {
        base.End();
        spRuneEquipped = null;
    }
}
