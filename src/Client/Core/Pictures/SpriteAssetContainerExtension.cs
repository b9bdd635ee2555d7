namespace Vorn.Tiel;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;

public static class SpriteAssetContainerExtension
{
    /// <summary>Shows the picture of a name as soon as it is there, unless it is to show another by then. Without a name, or without a picture, the image shows none.</summary>
    public static void SetSprite(this Image? image, ISpriteAssetContainer spriteAssetContainer, string? rid)
    {
        if (image.IsAlive())
            Load(image, spriteAssetContainer, rid).FireAndForget();
    }

    /// <summary>Shows the picture of the latest name.</summary>
    public static IDisposable SubscribeToSprite(this Observable<string> source, Image image, ISpriteAssetContainer spriteAssetContainer) =>
        source.Subscribe((image, spriteAssetContainer), static (rid, to) => to.image.SetSprite(to.spriteAssetContainer, rid));

    private static async Task Load(Image image, ISpriteAssetContainer spriteAssetContainer, string? rid)
    {
        if (string.IsNullOrEmpty(rid))
        {
            image.Sprite = null;
            return;
        }

        image.Awaited = rid;
        var sprite = await spriteAssetContainer.GetSprite(rid, true);
        if (image.IsAlive() && image.Awaited == rid)
            image.Sprite = sprite;
    }
}
