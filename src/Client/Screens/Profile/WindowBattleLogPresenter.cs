namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>The player's last battles, the latest first.</summary>
[ResourceKey("Window_Battle_Record")]
public sealed class WindowBattleLogPresenter : WindowPresenter
{
    [Inject]
    private readonly IBattleLogModel battleLogModel = null!;

    [Inject]
    private readonly IAccusationModel accusationModel = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SceneObject noneText = null!;

    /// <summary>In the place of the list when nobody knows what is in it.</summary>
    [Part]
    private readonly SceneObject noAnswer = null!;

    [Part]
    private readonly SceneObject loadingRoot = null!;

    protected override void OnSetup()
    {
        dataProvider.Bind<SlotBattleLogPresenter, BattleLogSlotCellData>(this, static (slot, row) => slot.Show(row.Model));
        Load(Showing).FireAndForget();
    }

    private async Task Load(CancellationToken showing)
    {
        noneText.SetActive(false);
        noAnswer.SetActive(false);
        loadingRoot.SetActive(true);
        var isAnswered = false;
        try
        {
            if (await battleLogModel.GetBattleLogPresenterModels().While(showing) is { } battles)
            {
                isAnswered = true;
                accusationModel.RefineAccusedIds(battles);
                dataProvider.CellDataInfos.Clear();
                dataProvider.CellDataInfos.AddRange(battles.Select(static battle => new BattleLogSlotCellData(battle)));
                await dataProvider.Refresh();
            }
        }
        finally
        {
            if (!showing.IsCancellationRequested)
            {
                loadingRoot.SetActive(false);
                noneText.SetActive(isAnswered && dataProvider.CellDataInfos.Count == 0);
                noAnswer.SetActive(!isAnswered && dataProvider.CellDataInfos.Count == 0);
            }
        }
    }

    private sealed class BattleLogSlotCellData(IBattleLogPresenterModel model) : CellDataInfo
    {
        public override string Identifier => "slot";

        public IBattleLogPresenterModel Model => model;
    }
}
