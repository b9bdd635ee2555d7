namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Somebody says a line of a lesson, beside what the player does meanwhile.</summary>
[ResourceKey("Clip_Image_Dialog")]
public sealed class ClipImageDialogPresenter : Presenter<int>
{
    private readonly ReactiveProperty<string> speaker = new("");

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly CharacterViewImagePresenter imagePresenter = null!;

    [Part]
    private readonly TextSetter dialogText = null!;

    /// <summary>Says that any tap will do.</summary>
    [Part]
    private readonly SceneObject wayOn = null!;

    /// <summary>Whether a tap anywhere leads on from this line.</summary>
    public bool WaitsForTap
    {
        set => wayOn.SetActive(value);
    }

    protected override void OnSetup(int dialogId)
    {
        if (tableFacade.GetTable<TableDialog>().GetValue(dialogId, false) is not { type: "img" } dialog)
        {
            Log.Error($"-76207|dialog is not exist - {dialogId}");
            Hide();
            return;
        }

        WaitsForTap = false;
        speaker.Value = dialog.rid_img ?? "";
        imagePresenter.HideOnHide(this).Show(speaker, false);
        dialogText.SetText(dialog.sid_dialog);
        dialogText.Area.Play(Movement.Enter);
        Speak().FireAndForget();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        speaker.Dispose();
    }

    private async Task Speak()
    {
        imagePresenter.Talk();
        await dialogText.Object.GetOrAddComponent<RevealText>().Reveal(Showing).While(Showing);
        imagePresenter.Rest();
    }
}
