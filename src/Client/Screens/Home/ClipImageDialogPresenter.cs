namespace Vorn.Tiel.UI;

using System.Threading;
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

    /// <summary>Ends with the line that is being said.</summary>
    private CancellationTokenSource? speech;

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

    /// <summary>Brings what is left of the line at once.</summary>
    /// <returns>Whether there was something left.</returns>
    public bool FinishLine()
    {
        var isSpeaking = speech != null;
        speech?.Cancel();
        return isSpeaking;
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
        using var typing = CancellationTokenSource.CreateLinkedTokenSource(Showing);
        speech = typing;
        imagePresenter.Talk();
        try
        {
            await dialogText.Object.GetOrAddComponent<RevealText>().Reveal(typing.Token).While(Showing);
            imagePresenter.Rest();
        }
        finally
        {
            if (speech == typing) // no other line has followed
                speech = null;
        }
    }
}
