namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A character says something, by the dialog's id. The first tap brings the whole text at once, the next one closes it.</summary>
[ResourceKey("Clip_CharacterView_Dialog")]
public sealed class ClipCharacterDialogPresenter : Presenter<int>
{
    private const string Type = "live2d";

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

    protected override void OnSetup(int dialogId)
    {
        if (tableFacade.GetTable<TableDialog>().GetValue(dialogId, false) is not { type: Type } dialog)
        {
            Log.Error($"-76208|dialog is not exist - {dialogId}");
            Hide();
            return;
        }

        imagePresenter.HideOnHide(this).Show(new ReactiveProperty<string>(dialog.rid_live2d ?? ""), false);
        nameText.SetText(dialog.sid_name_live2d);
        dialogText.SetText(dialog.sid_dialog);
        Speak(CancellationTokenSource.CreateLinkedTokenSource(Showing).DisposeOnHide(this)).FireAndForget();
    }

    private async Task Speak(CancellationTokenSource typing)
    {
        var showing = Showing;
        bool isComplete = false;
        closeArea
            .OnClick.Subscribe(_ =>
            {
                if (isComplete)
                    Hide();
                else
                    typing.Cancel();
            })
            .DisposeOnHide(this);
        closeButtonRoot.SetActive(false);
        imagePresenter.Talk();
        await dialogText.Object.GetOrAddComponent<RevealText>().Reveal(typing.Token).While(showing);
        imagePresenter.Rest();
        isComplete = true;
        closeButtonRoot.SetActive(true);
    }
}
