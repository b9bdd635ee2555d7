namespace Vorn.Tiel.Model;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.UI;

/// <summary>Shows what has changed in the game: everybody sees each note once, on whatever device.</summary>
public interface IReleaseNotePopupProcessor
{
    /// <summary>Whether the player has read one since they came to the main screen.</summary>
    bool HasShown { get; }

    /// <summary>Ends when the player has closed it.</summary>
    Task ShowReleaseNote(bool skipIfAllRead);
}

/// <inheritdoc cref="IReleaseNotePopupProcessor"/>
public sealed class ReleaseNotePopupProcessor(
    ServerCacheModel serverCacheModel,
    TableFacade tableFacade,
    RootCanvasPresenterFactory rootCanvasPresenterFactory
) : ModelBase, IReleaseNotePopupProcessor
{
    public bool HasShown { get; private set; }

    public async Task ShowReleaseNote(bool skipIfAllRead)
    {
        var latest = tableFacade.GetTable<TableReleaseNote>().Select(static note => note.sn).DefaultIfEmpty().Max();
        if (skipIfAllRead && serverCacheModel.ReleaseNote.ReadSerialNumber >= latest)
            return;

        if (await rootCanvasPresenterFactory.Open<WindowReleaseNotePresenter>(static window => window.Show()) is not { } window)
            return;

        HasShown = true;
        await window.OnHideAsObservable().FirstAsync();
        serverCacheModel.ReleaseNote.SetReadSerialNumber(latest);
    }
}
