namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="IBoosterActiveProcessor"/>
public sealed class BoosterActiveProcessor(
    TableFacade tableFacade,
    RootCanvasPresenterFactory rootCanvasPresenterFactory,
    ServerResponseMap serverResponseMap
) : IBoosterActiveProcessor
{
    private const int Day = 86_400;

    public Task ShowBoosterActiveClipByBand(int band) =>
        ShowBoosterActiveClip(tableFacade.GetTable<TableCommon>().GetIntValueOrDefault("box_unlock_buff_sec_per_band", Day));

    public async Task ShowBoosterActiveClip(int addTime)
    {
        try
        {
            var end = serverResponseMap.Get<RMLastTimestamp>().BuffUnlockBoxTimeU.CurrentValue;
            if (await rootCanvasPresenterFactory.Open<ClipBoosterActivePresenter>(clip => clip.Show(addTime, end)) is { } shown)
                await shown.OnHideAsObservable().FirstAsync();
        }
        catch (Exception e)
        {
            Log.Error($"-76368|부스터 연출 UI 에러\n{e}");
        }
    }
}
