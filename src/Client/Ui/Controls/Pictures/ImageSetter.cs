namespace Vorn.Tiel.UI.Control;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Shows a picture by its name for as long as somebody wants it.</summary>
[JoinsParts("picture")]
public sealed class ImageSetter : Component
{
    /// <summary>None before it wakes, and it may be filled while it is still switched off.</summary>
    [Inject]
    private readonly ISpriteAssetContainer? spriteAssetContainer;

    private int calls;

    private Image Image => field ??= Object.GetComponent<Image>() ?? Object.AddComponent(new Image());

    /// <summary>Loads a picture in the place of the last one.</summary>
    /// <returns>Takes it away again.</returns>
    public IDisposable SetImage(string? rid)
    {
        var call = ++calls;
        Image.Sprite = null;
        Load(rid, call).FireAndForget();
        return Disposable.Create((this, call), static s => s.Item1.Clear(s.call));
    }

    private async Task Load(string? rid, int call)
    {
        if (spriteAssetContainer is null || await spriteAssetContainer.GetSprite(rid, true) is not { } sprite)
            return;

        if (call == calls && !IsDestroyed)
            Image.Sprite = sprite;
    }

    private void Clear(int call)
    {
        if (call != calls || IsDestroyed)
            return;

        calls++;
        Image.Sprite = null;
    }
}
