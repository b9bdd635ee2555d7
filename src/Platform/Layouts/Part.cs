namespace Vorn.Tiel.Platform.Layouts;

using System;
using System.Collections.Generic;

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
        (Node, Object, Frame, Content) = (node, made, made, made);
    }

    public Layouts Layouts => builder.Layouts;

    public LayoutNode Node { get; }

    public SceneObject Object { get; }

    public Area Area => Object.Area;

    /// <summary>What takes the settings for size and place: a window's sheet. Usually the part itself.</summary>
    public SceneObject Frame { get; set; }

    /// <summary>What the lines below this one are put into, and what takes the settings for how they are arranged.</summary>
    public SceneObject Content { get; set; }

    /// <summary>The letters that show the line's text. Without it, those on the part itself.</summary>
    public Label? Caption { get; set; }

    /// <summary>Whether the lines below are left alone because the part reads them itself.</summary>
    public bool KeepsChildren { get; set; }

    /// <summary>Parts that it brings along, for fields that no line of the layout fills: a window's close button.</summary>
    internal Dictionary<string, SceneObject> Brought { get; } = [];

    public bool Has(string setting) => Node.Settings.ContainsKey(setting);

    public void Bring(string field, SceneObject part) => Brought[field] = part;

    /// <summary>The lines of a node as a template, to be made when they are needed: the cells of a list.</summary>
    public Template Later(LayoutNode node) => builder.Later(node);

    /// <summary>A setting as text, number, switch, colour, choice or list; without it the default.</summary>
    public T Get<T>(string setting, T otherwise)
    {
        used.Add(setting);
        if (!Node.Settings.TryGetValue(setting, out var text))
            return otherwise;

        try
        {
            return (T)Values.Parse(typeof(T), text);
        }
        catch (FormatException e)
        {
            builder.Complain(Node, $"{setting}: expected {e.Message}, found \"{text}\"");
            return otherwise;
        }
    }

    /// <summary>Shows a text that a setting gives: <c>@text_id</c>, or the text itself.</summary>
    public void Write(Label label, string text) => builder.Write(label, text);

    /// <summary>Settings that nobody has read yet.</summary>
    internal IEnumerable<KeyValuePair<string, string>> Unread()
    {
        foreach (var setting in Node.Settings)
            if (!used.Contains(setting.Key))
                yield return setting;
    }
}
