namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>What may lie on the road of the week's race, and what it does.</summary>
[ResourceKey("Window_Race_Track_Item_Info")]
public sealed class WindowRaceTrackItemInfoPresenter : Presenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    protected override void OnSetup()
    {
        dataProvider.Bind<SlotRaceTrackItemInfoPresenter, ItemCell>(this, static (slot, row) => slot.Show(row.Item));
        if (dataProvider.CellDataInfos.Count == 0)
            dataProvider.CellDataInfos.AddRange(
                tableFacade.GetTable<TableUsable>().Where(IsFound).Select(static item => new ItemCell(item))
            );
        dataProvider.Refresh().FireAndForget();
    }

    /// <summary>One item is everybody's from the start; others without weight don't lie on any road.</summary>
    private static bool IsFound(tc_usable item) => item.weight > 0 || item.id_usable == ConstCommon.racetrack_item_default;

    private sealed class ItemCell(tc_usable item) : CellDataInfo
    {
        public override string Identifier => "cell";

        public tc_usable Item => item;
    }
}

/// <summary>One thing that may lie on the road.</summary>
public sealed class SlotRaceTrackItemInfoPresenter : Presenter<tc_usable>
{
    [Part]
    private readonly ImageSetter iconImage = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetter infoText = null!;

    protected override void OnSetup(tc_usable item)
    {
        iconImage.SetImage(item.rid_icon);
        titleText.SetText(item.sid_name);
        infoText.SetText(item.sid_info);
    }
}
