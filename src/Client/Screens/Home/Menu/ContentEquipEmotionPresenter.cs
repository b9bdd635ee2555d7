namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Lies behind the places for emoticons: a tap beside them takes back that one was to be placed.</summary>
public sealed class ContentEquipEmotionPresenter : Presenter
{
    [Inject]
    private readonly EmoticonEquipController emoticonEquipController = null!;

    protected override void OnInitialize() =>
        Object
            .GetOrAddComponent<Button>()
            .OnClick.Subscribe(emoticonEquipController, static (_, controller) => controller.CancelEquip())
            .DisposeOnDestroy(this);

    protected override void OnSetup() =>
        emoticonEquipController
            .Mode.Subscribe(
                Object.GetComponent<Panel>()!,
                static (mode, ground) => ground.TakesPointer = mode == EmoticonEquipController.EMode.Equipment
            )
            .DisposeOnHide(this);
}
