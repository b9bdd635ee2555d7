namespace Vorn.Tiel.Replay;

using System.IO;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Settings;
using Vorn.Tiel.UI;
using Vorn.Tiel.UI.Control;

/// <summary>Lists recorded battles and plays them again, for whoever looks for a fault in one.</summary>
[ResourceKey("Page_Replays")]
public sealed class PageReplaysPresenter : Presenter
{
    private readonly ReactiveProperty<string> selected = new("");
    private ReplayInfoController info = null!;
    private ReplayTableController replayTableController = null!;
    private ReplaySelectionController? selection;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly Preferences preferences = null!;

    [Inject]
    private readonly HRGame game = null!;

    [Inject]
    private readonly SceneProcessor sceneProcessor = null!;

    [Inject]
    private readonly SceneParameterHolderModel sceneParameterHolderModel = null!;

    [Part]
    private readonly Label versionText = null!;

    [Part]
    private readonly TextInput folderInput = null!;

    [Part]
    private readonly Toggle hostToggle = null!;

    [Part]
    private readonly Toggle clientToggle = null!;

    [Part]
    private readonly SimpleScrollerDataProvider files = null!;

    [Part]
    private readonly Label selectedText = null!;

    [Part]
    private readonly Label hashText = null!;

    [Part]
    private readonly Label errorText = null!;

    [Part]
    private readonly Button playButton = null!;

    protected override void OnInitialize()
    {
        game.Initialize(tableFacade);
        info = new ReplayInfoController(preferences);
        replayTableController = new ReplayTableController(
            tableFacade,
            new TableSetting(UserFolder.Open().Path, CacheSetting.Instance.KEY_128)
        );
    }

    protected override void OnSetup()
    {
        versionText.Text = $"{GameConfig.Instance.GetVersionString()}   Host Revision : {BaseReplayData.HostRevision}";
        folderInput.SetWithoutNotice(info.BasePath);
        hostToggle.SetWithoutNotice(info.Host);
        clientToggle.SetWithoutNotice(info.Client);
        files.Bind<SlotReplayPresenter, ReplayRow>(this, (slot, row) => slot.Show(row.File, selected));
        selected.Subscribe(Select).DisposeOnHide(this);
        Observable
            .Merge(
                folderInput.OnChange.AsUnitObservable(),
                hostToggle.OnChange.AsUnitObservable(),
                clientToggle.OnChange.AsUnitObservable()
            )
            .Subscribe(_ => ChangeList())
            .DisposeOnHide(this);
        playButton.BindToOnClick(PlayGame).DisposeOnHide(this);
        ShowList();
    }

    private void ChangeList()
    {
        (info.BasePath, info.Host, info.Client) = (folderInput.Text, hostToggle.IsOn, clientToggle.IsOn);
        ShowList();
    }

    private void ShowList()
    {
        files.CellDataInfos.Clear();
        files.CellDataInfos.AddRange(info.FindFiles().Select(static file => new ReplayRow(file)));
        files.Refresh().FireAndForget();
        selected.Value = files.CellDataInfos.FirstOrDefault() is ReplayRow first ? first.File : "";
    }

    private void Select(string file)
    {
        selection = file.Length > 0 ? ReplaySelectionController.Read(file) : null;
        selectedText.Text = selection is null ? "select replay file" : Path.GetFileName(file);
        hashText.Text = selection is { MainHash: var hash }
            ? $"{selection.GameMode}   Table-Hash : {hash}\n{BaseReplayData.ClientMainHash}"
            : "";
        errorText.Text = selection is { ErrorStr.Length: > 0 } broken
            ? $"{broken.ErrorStr}\n=> 선택된 파일에 문제가 있어 리플레이 불가"
            : "";
        playButton.SetActive(selection is { ErrorStr: "" });
    }

    /// <summary>Shows the battle in the scene of its rules, by the tables of its time.</summary>
    private async Task PlayGame()
    {
        if (selection is not { } replay)
            return;

        errorText.Text = "";
        if (replay.MainHash != BaseReplayData.ClientMainHash && !await replayTableController.RestoreTable(replay.MainHash))
        {
            errorText.Text = $"테이블 패치 실패 : {replayTableController.PatchResultErr}";
            return;
        }

        if (!await replay.Play(sceneProcessor, sceneParameterHolderModel))
            errorText.Text = "인게임 진입 실패";
    }

    private sealed class ReplayRow(string file) : CellDataInfo
    {
        public override string Identifier => "replay";

        public string File => file;
    }
}

/// <summary>One file of the list; a tap selects it.</summary>
public sealed class SlotReplayPresenter : Presenter<string, ReactiveProperty<string>>
{
    [Part]
    private readonly Button selectButton = null!;

    [Part]
    private readonly Label nameText = null!;

    [Part]
    private readonly SceneObject selectedMark = null!;

    protected override void OnSetup(string file, ReactiveProperty<string> selected)
    {
        nameText.Text = Path.GetFileName(file);
        selected.Subscribe(now => selectedMark.SetActive(now == file)).DisposeOnHide(this);
        selectButton.OnClick.Subscribe(_ => selected.Value = file).DisposeOnHide(this);
    }
}
