namespace Vorn.Tiel.Platform.Layouts;

using System.Collections.Generic;
using SkiaSharp;

/// <summary>Turns one line of a layout into an object: adds its components and reads the settings that only this kind of part has.</summary>
public delegate void PartBuilder(Part part);

/// <summary>A part while it is built.</summary>
public sealed class Part
{
    private readonly HashSet<string> used = [];
    private readonly LayoutBuilder builder;

    internal Part(LayoutBuilder builder, LayoutNode node, SceneObject made)
    {
        this.builder = builder;
        (Node, Object, Content) = (node, made, made);
    }

    public Layouts Layouts => builder.Layouts;

    public LayoutNode Node { get; }

    public SceneObject Object { get; }

    public Area Area => Object.Area;

    /// <summary>What the lines below this one are put into; frames put them inside.</summary>
    public SceneObject Content { get; set; }

    /// <summary>What a field gets that is filled with this part, if it is none of the object's components.</summary>
    public object? Value { get; set; }

    /// <summary>Whether the lines below are left alone because the part reads them itself.</summary>
    public bool KeepsChildren { get; set; }

    public bool Has(string setting) => Node.Settings.ContainsKey(setting);

    /// <summary>The lines of a node as a template, to be made when they are needed: the cells of a list.</summary>
    public Template Later(LayoutNode node) => builder.Later(node);

    /// <summary>A setting as text, number, switch, colour, choice or list; without it the default.</summary>
    public T Get<T>(string setting, T otherwise)
    {
        used.Add(setting);
        return Node.Settings.TryGetValue(setting, out string? text) ? (T)Values.Parse(typeof(T), text) : otherwise;
    }

    public SKColor Colour(string setting, SKColor otherwise) => Get(setting, otherwise);

    /// <summary>Settings that nobody has read yet.</summary>
    internal IEnumerable<KeyValuePair<string, string>> Unread()
    {
        foreach (var setting in Node.Settings)
            if (!used.Contains(setting.Key))
                yield return setting;
    }
}
