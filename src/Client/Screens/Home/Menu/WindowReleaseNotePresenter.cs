namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>What has changed in the game, the latest note first.</summary>
[ResourceKey("Window_Release_Note")]
public sealed class WindowReleaseNotePresenter : WindowPresenter
{
    private IReadOnlyList<tc_release_note> notes = [];

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly LanguageConfig languageConfig = null!;

    [Part]
    private readonly Label versionText = null!;

    [Part]
    private readonly ScrollView contentScroll = null!;

    [Part]
    private readonly Label contentText = null!;

    [Part]
    private readonly Button prevButton = null!;

    [Part]
    private readonly Button nextButton = null!;

    protected override void OnSetup()
    {
        notes = [.. tableFacade.GetTable<TableReleaseNote>().OrderBy(static note => note.sn)];
        var page = notes.Count - 1;
        Show(page);
        prevButton.OnClick.Subscribe(_ => Show(--page)).DisposeOnHide(this);
        nextButton.OnClick.Subscribe(_ => Show(++page)).DisposeOnHide(this);
    }

    private void Show(int page)
    {
        prevButton.SetActive(page > 0);
        nextButton.SetActive(page < notes.Count - 1);
        var note = notes.ElementAtOrDefault(page);
        versionText.Text = note?.version ?? "";
        contentText.Text = note?.GetContentString(languageConfig.CurrentLanguageCode) ?? "";
        contentScroll.Position = 0;
    }
}
