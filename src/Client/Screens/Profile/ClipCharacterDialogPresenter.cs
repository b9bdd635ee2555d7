namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// A character says something: one line after the other, by their ids. The first tap brings a whole line at once, the next one leads on.
/// </summary>
[ResourceKey("Clip_CharacterView_Dialog")]
public sealed class ClipCharacterDialogPresenter : Presenter<int[]>
{
    private const string Type = "live2d";

    private readonly ReactiveProperty<string> speaker = new("");

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly CharacterViewImagePresenter imagePresenter = null!;

    [Part]
    private readonly TextSetter nameText = null!;

    [Part]
    private readonly TextSetter dialogText = null!;

    [Part]
    private readonly Button closeArea = null!;

    /// <summary>Says that there is no more to come.</summary>
    [Part]
    private readonly SceneObject closeButtonRoot = null!;

    protected override void OnSetup(int[] dialogIds)
    {
        imagePresenter.HideOnHide(this).Show(speaker, false);
        Speak(dialogIds, Showing).FireAndForget();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        speaker.Dispose();
    }

    private async Task Speak(int[] dialogIds, CancellationToken showing)
    {
        foreach (var id in dialogIds)
            if (tableFacade.GetTable<TableDialog>().GetValue(id, false) is { type: Type } dialog)
                await Speak(dialog, showing);
            else
                Log.Error($"-76208|dialog is not exist - {id}");
        Hide();
    }

    private async Task Speak(tc_dialog dialog, CancellationToken showing)
    {
        speaker.Value = dialog.rid_live2d ?? "";
        nameText.SetText(dialog.sid_name_live2d);
        dialogText.SetText(dialog.sid_dialog);
        closeButtonRoot.SetActive(false);
        imagePresenter.Talk();
        using (var typing = CancellationTokenSource.CreateLinkedTokenSource(showing))
        using (closeArea.OnClick.Subscribe(_ => typing.Cancel()))
            await dialogText.Object.GetOrAddComponent<RevealText>().Reveal(typing.Token).While(showing);

        if (dialogText.Object.GetComponentInChildren<Label>()?.Text.EndsWith('!') == true)
            imagePresenter.PlayEmotion();
        else
            imagePresenter.Rest();
        closeButtonRoot.SetActive(true);
        await Stage.NextFrame().While(showing); // the tap that brought the whole line doesn't lead on, too
        await closeArea.OnClick.Next(showing);
    }
}
