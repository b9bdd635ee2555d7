namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Concurrent;
using Vorn.Tiel.Platform.Look;

/// <summary>Many pictures by name.</summary>
/// <param name="find">Makes the picture of a name when it is first asked for, or none.</param>
public sealed class SpriteAtlas(string name, Func<string, Sprite?> find)
{
    private readonly ConcurrentDictionary<string, Sprite?> sprites = new();

    /// <summary>The game's signs and all pictures that tables name.</summary>
    public static SpriteAtlas Signs { get; } =
        new("Signs", static name => Icons.Find(name) is { } icon ? (Sprite)icon : BannerSprite.Find(name));

    public Sprite? GetSprite(string name) => sprites.GetOrAdd(name, find);

    public override string ToString() => name;
}
