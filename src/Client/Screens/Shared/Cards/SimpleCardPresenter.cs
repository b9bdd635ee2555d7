namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.UI.Control;

/// <summary>A card of which only the icon and the grade are known.</summary>
[JoinsParts("card")]
public sealed class SimpleCardPresenter : Presenter<string, int>
{
    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    private CardImageSetter Picture => field ??= Object.GetComponent<CardImageSetter>() ?? Object.AddComponent(new CardImageSetter());

    protected override void OnSetup(string icon, int grade) => Picture.SetImage(spriteAssetContainer, icon, (ECardGrade)grade, false);
}
