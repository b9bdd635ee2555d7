namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;

/// <summary>Lets captions that stand together shrink together, so that one long word doesn't leave its neighbours louder.</summary>
public sealed class EvenLetters : Component
{
    private readonly List<Label> labels = [];

    /// <summary>How small all captions like this one have to be. Those that stand there in another size are laid out anew.</summary>
    internal float FindScale(Label asking)
    {
        Object.GetComponentsInChildren(labels);
        labels.RemoveAll(label => !label.IsLike(asking));
        float scale = 1;
        foreach (var label in labels)
            scale = MathF.Min(scale, label.OwnScale);
        foreach (var label in labels)
            label.StandIn(scale);
        labels.Clear();
        return scale;
    }
}
