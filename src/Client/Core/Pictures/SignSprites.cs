namespace Vorn.Tiel;

using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>The game's signs, and all pictures that tables name.</summary>
public sealed class SignSprites : ISpriteAssetContainer
{
    private readonly Dictionary<string, Task<Sprite?>> known = [];

    public Task<Sprite?> GetSprite(string? name, bool showLog)
    {
        name ??= "";
        if (!known.TryGetValue(name, out var sprite))
            known.Add(name, sprite = Task.FromResult(Icons.Find(name) is { } icon ? (Sprite)icon : null));
        return sprite;
    }
}
