namespace Vorn.Tiel.Effects;

using System.Collections.Generic;
using SkiaSharp;
using Vorn.Tiel.Platform;

/// <summary>A part of a model or an effect that can take on a colour.</summary>
public interface IColoured
{
    SKColor Colour { get; set; }
}

/// <summary>The colours of a unit. Its projectiles and their hits take them on.</summary>
public sealed class VisualData : Component, IHasColorSet
{
    public IReadOnlyList<SKColor>? ColorSet { get; init; }
}

/// <summary>Gives an effect or a projectile the colours of its owner, and hands them on.</summary>
public sealed class VisualBinder : Component, IHasColorSet
{
    private readonly Dictionary<IColoured, SKColor> atFirst = [];

    /// <summary>The parts, each with the place of its colour in the set.</summary>
    public List<(IColoured Part, int Place)> Parts { get; init; } = [];

    public IReadOnlyList<SKColor>? ColorSet { get; private set; }

    /// <param name="colorSet">None for the colours that the parts had at first.</param>
    public void SetColorSet(IReadOnlyList<SKColor>? colorSet)
    {
        if (ReferenceEquals(colorSet, ColorSet))
            return;

        ColorSet = colorSet;
        foreach (var (part, place) in Parts)
        {
            atFirst.TryAdd(part, part.Colour);
            if (colorSet is null)
                part.Colour = atFirst[part];
            else if (place < colorSet.Count)
                part.Colour = colorSet[place];
        }
    }
}
