namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Greets the player in a new season, once, and shows what it brings.</summary>
public interface ISeasonOpenProcessor
{
    /// <summary>Ends when the player has seen all of it, or at once if they have before.</summary>
    Task RunOnOutGameEnter();
}

/// <inheritdoc cref="ISeasonOpenProcessor"/>
public sealed class SeasonOpenProcessor : ModelBase, ISeasonOpenProcessor
{
    private readonly ShownSeasonOpenCache shown;
    private readonly ISeasonModel seasonModel;
    private readonly TableFacade tableFacade;
    private readonly RootCanvasPresenterFactory windows;
    private readonly ITutorialModel? tutorialModel;
    private readonly IBoosterActiveProcessor? boosterActiveProcessor;
    private readonly INotiMessage? notiMessage;
    private readonly CancellationToken ending;

    public SeasonOpenProcessor(
        ServerCacheModel serverCacheModel,
        ISeasonModel seasonModel,
        TableFacade tableFacade,
        RootCanvasPresenterFactory windows,
        ITutorialModel? tutorialModel = null,
        IBoosterActiveProcessor? boosterActiveProcessor = null,
        INotiMessage? notiMessage = null
    )
    {
        shown = serverCacheModel.ShownSeasonOpen;
        (this.seasonModel, this.tableFacade, this.windows) = (seasonModel, tableFacade, windows);
        (this.tutorialModel, this.boosterActiveProcessor, this.notiMessage) = (tutorialModel, boosterActiveProcessor, notiMessage);
        ending = new CancellationTokenSource().CancelAndDisposeOnDispose(this).Token;
        seasonModel.OnChangeSeason.Where(_ => IsNew).Subscribe(_ => ShowSeasonOpenClip().FireAndForget()).AddToModel(this);
    }

    /// <summary>A season that began during a battle is known from its result on, before the model tells of it.</summary>
    private bool IsNew => seasonModel.SeasonId.CurrentValue != shown.ShownSeasonId;

    public async Task RunOnOutGameEnter()
    {
        try
        {
            if (tutorialModel is not null)
                await tutorialModel.MainTutorialStep.Until(static step => step == EMainTutorialStep.CompleteAll, ending);
            if (!ending.IsCancellationRequested && IsNew)
                await ShowSeasonOpenClip();
        }
        catch (OperationCanceledException) { }
        catch (Exception e)
        {
            Log.Error($"-76350|Season Open 연출 에러\n{e}");
        }
    }

    /// <summary>An opening that is interrupted doesn't come again.</summary>
    private async Task ShowSeasonOpenClip()
    {
        var season = seasonModel.SeasonId.CurrentValue;
        shown.SetShownSeasonId(season);
        await Try("-76351|Season Open 연출 UI 에러", () => Show<ClipSeasonOpenPresenter>(clip => clip.Show(seasonModel)));
        if (ending.IsCancellationRequested)
            return;

        await Try(
            "-76369|Season News 연출 UI 에러",
            () => HasNews(season) ? Show<WindowSeasonNewsPresenter>(news => news.Show(season, true)) : Task.CompletedTask
        );
        if (boosterActiveProcessor is not null && seasonModel.League.CurrentValue > 0)
            await Try(
                "-76370|Boost Active 연출 UI 에러",
                () => boosterActiveProcessor.ShowBoosterActiveClipByBand(seasonModel.BandId.CurrentValue)
            );
    }

    /// <summary>What fails isn't shown; the rest is.</summary>
    private static async Task Try(string failure, Func<Task> show)
    {
        try
        {
            await show();
        }
        catch (OperationCanceledException) { }
        catch (Exception e)
        {
            Log.Error($"{failure}\n{e}");
        }
    }

    private async Task Show<T>(Action<T> show)
        where T : PresenterBase
    {
        using var quiet = notiMessage?.Hold();
        if (await windows.Open(show) is { IsShow: true } window)
            await window.OnHideAsObservable().FirstAsync(ending);
    }

    private bool HasNews(int season) =>
        tableFacade.GetTable<TableCard>().Any(row => row.season == season && row.IsVisibleOnDeck())
        || tableFacade.GetTable<TableEmote>().Any(row => row.season == season)
        || tableFacade.GetTable<TableBattleSkin>().Any(row => row.season == season)
        || tableFacade.IsEnablePrevRankEvent(season)
        || tableFacade.IsEnableCrownRecordEvent(season);
}
