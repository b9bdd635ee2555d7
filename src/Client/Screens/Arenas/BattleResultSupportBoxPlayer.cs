namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <summary>Offers the box that a player gets after a hard day.</summary>
public sealed class BattleResultSupportBoxPlayer : BattleResultPlayer
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    public override async Task Play()
    {
        if (LastBattleResult is not { ReceiveSupportBox: true })
            return;

        var arena = seasonModel.Arena.CurrentValue;
        var boxId = tableFacade.GetBoxId(EBoxType.SupportBox, arena);
        if (boxId == 0)
            Log.Error($"-76360|Not found support box (arena : {arena})");
        else
            await rootCanvasPresenterFactory.Open<WindowSupportBoxPresenter>(w => w.Show(boxId));
    }
}
