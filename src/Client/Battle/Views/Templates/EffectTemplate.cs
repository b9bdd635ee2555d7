namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using global::System.Linq;
using Vorn.Tiel.Effects;
using Vorn.Tiel.FX;
using Vorn.Tiel.Platform;

/// <summary>Makes the objects of effects from the rows of their file, and the entries by which they are found.</summary>
internal static class EffectTemplate
{
    /// <summary>Begins the keys of their assets.</summary>
    public const string Prefix = "fx_";

    private static readonly Lazy<Dictionary<string, EffectRow>> ById = new(static () => EffectFile.Rows.ToDictionary(static row => row.Id));

    /// <summary>An entry for an effect, of whatever kind a table needs.</summary>
    /// <param name="id">The line of the file.</param>
    /// <param name="under">The id by which it is to be found instead.</param>
    public static T Entry<T>(string id, string? under = null)
        where T : VFXData, new()
    {
        var row = ById.Value.GetValueOrDefault(id);
        return new T
        {
            id = under ?? id,
            templateAsset = row is { Shapes.Count: 0, Sound: null } ? null : Prefix + id,
            sync = row?.IsFollowing ?? false,
            room = row?.Room ?? 0,
            AnchorType = row?.Anchor ?? AnchorType.None,
        };
    }

    /// <summary>One for each row, for whoever has none of its own.</summary>
    public static List<VFXData> CommonEntries() => [.. EffectFile.Rows.Select(static row => Entry<VFXData>(row.Id))];

    public static Template? Find(string key)
    {
        var isOnCanvas = key.EndsWith(VFXSystem.OnCanvas, StringComparison.Ordinal);
        var id = isOnCanvas ? key[..^VFXSystem.OnCanvas.Length] : key;
        return ById.Value.TryGetValue(id, out var row) ? new Template(Prefix + key, () => Build(row, isOnCanvas)) : null;
    }

    private static SceneObject Build(EffectRow row, bool isOnCanvas)
    {
        var made = isOnCanvas ? SceneObject.OnCanvas(row.Id) : new SceneObject(row.Id);
        var coloured = new List<(IColoured, int)>();
        var effect = made.AddComponent(
            new VFXEntity
            {
                Length = row.Seconds,
                IsEndless = row.IsLoop,
                MostPerPlayer = row.Most,
            }
        );
        if (row.Motion != null)
            made.AddComponent(new Animator { Motion = row.Motion });
        foreach (var shape in row.Shapes)
        {
            var part = made;
            if (shape.IsCrowning)
            {
                part = new SceneObject("complete");
                part.Transform.SetParent(made.Transform, false);
                effect.SwitchParts.Add(part);
            }

            var added = EffectShapes.AddTo(part, row, shape);
            if (shape.Colour.Place >= 0)
                coloured.Add((added, shape.Colour.Place));
        }

        made.AddComponent(new VisualBinder { Parts = coloured });
        if (row.Sound is { } sound)
            made.AddComponent(new SoundSFX { Sfx = sound, Delay = row.SoundDelay });
        if (isOnCanvas)
            made.AddComponent<EffectView>();
        return made;
    }
}
