namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Somebody says a line of a lesson.</summary>
[ResourceKey("Clip_Image_Dialog")]
public sealed class ClipImageDialogPresenter : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly Image figureImage = null!;

    [Part]
    private readonly TextSetter dialogText = null!;

    protected override void OnSetup(int dialogId)
    {
        if (tableFacade.GetTable<TableDialog>().GetValue(dialogId, false) is not { type: "img" } dialog)
        {
            Log.Error($"-76207|dialog is not exist - {dialogId}");
            Hide();
            return;
        }

        figureImage.SetSprite(spriteAssetContainer, dialog.rid_img);
        dialogText.SetText(dialog.sid_dialog);
        dialogText.Object.GetOrAddComponent<RevealText>().Reveal(Showing).FireAndForget();
    }
}
