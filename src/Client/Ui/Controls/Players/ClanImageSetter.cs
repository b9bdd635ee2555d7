namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Shows the mark of a clan, or that there is none.</summary>
[JoinsParts("ClanMark")]
public sealed class ClanImageSetter : Component
{
    [Part]
    private readonly Image? clanMarkImage;

    [Part]
    private readonly SceneObject? frameImage;

    [Part]
    private readonly SceneObject? emptyImage;

    /// <summary>None before it wakes, and it may be filled while it is still switched off.</summary>
    [Inject]
    private readonly ISpriteAssetContainer? spriteAssetContainer;

    public void SetClanMark(int clanMark) => SetClanMark(spriteAssetContainer, clanMark);

    /// <param name="clanMark">0 for none.</param>
    public void SetClanMark(ISpriteAssetContainer? spriteContainer, int clanMark)
    {
        var hasMark = clanMark is > 0 and <= SpriteNameUtility.MaxClanMarkCount;
        var image = clanMarkImage ?? Object.GetComponent<Image>();
        image.SetActiveIfNotNull(hasMark);
        frameImage.SetActiveIfNotNull(hasMark);
        emptyImage.SetActiveIfNotNull(!hasMark);
        if (hasMark && spriteContainer != null)
            image.SetSprite(spriteContainer, SpriteNameUtility.GetClanMarkIconName(clanMark));
    }
}
