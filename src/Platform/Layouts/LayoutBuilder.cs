namespace Vorn.Tiel.Platform.Layouts;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Platform.Text;

/// <summary>Makes the objects of one layout and fills the fields of the components that it names.</summary>
/// <param name="owners">Components whose fields the lines below them fill, the innermost last.</param>
/// <param name="stencil">What the line that uses this layout gives it, if it is a stencil.</param>
/// <param name="mistakes">Takes all mistakes; without it the first one is thrown.</param>
internal sealed partial class LayoutBuilder(
    Layouts layouts,
    LayoutFile file,
    List<FieldOwner> owners,
    Stencil? stencil = null,
    List<LayoutException>? mistakes = null
)
{
    /// <summary>Whether a part was left out because its file is missing, so that fields stay empty.</summary>
    private bool isIncomplete;

    public Layouts Layouts => layouts;

    public SceneObject Build()
    {
        var root = Build(file.Root, null)!;
        root.Name = file.Root.Components.Count > 0 ? file.Root.Components[0] : file.Name;
        return root;
    }

    /// <summary>Makes a template of lines that stand in this file.</summary>
    public Template Later(LayoutNode node)
    {
        var filled = (stencil?.Fill(node) ?? node) with { Name = "" };
        if (mistakes != null)
            new LayoutBuilder(layouts, file, [], stencil, mistakes).Build(filled, null);
        return new Template($"{file.Name}:{node.Line}", () => new LayoutBuilder(layouts, file, [], stencil).Build(filled, null)!);
    }

    public void Complain(LayoutNode node, string text)
    {
        var mistake = new LayoutException(file.Name, node.Line, text);
        if (mistakes is null)
            throw mistake;

        mistakes.Add(mistake);
    }

    /// <summary>Shows <c>@text_id</c>, or the text itself.</summary>
    public void Write(Label label, string text)
    {
        if (!text.StartsWith('@'))
            Show(label, text);
        else if (layouts.TextBinder is { } bind)
            bind(label, text[1..]);
        else
            Show(label, Spoken(text[1..]));
    }

    private void Show(Label label, string text) => label.Markup = new Markup(layouts.Reword?.Invoke(text) ?? text);

    private SceneObject? Build(LayoutNode line, Transform? parent)
    {
        var node = stencil?.Fill(line) ?? line;
        if (node.Kind == "rest")
        {
            KeepRest(node, parent!);
            return null;
        }

        var owner = node.Name.Length > 0 ? FindOwner(node) : null;
        if (owner?.Fields?.Parts[node.Name].Item == typeof(Template))
        {
            Put(node, owner, Later(node));
            return null;
        }

        if (node.IsOtherLayout && mistakes is null && !layouts.Contains(node.Kind))
        {
            Log.Error(new LayoutException(file.Name, node.Line, $"there is no layout \"{node.Kind}\", so it is left out").Message);
            isIncomplete = true;
            return null;
        }

        var made = node.IsOtherLayout ? BuildOther(node, out var inner) : Make(node, out inner);
        if (parent != null)
            made.Transform.SetParent(parent, false);
        var part = new Part(this, inner is null ? node : node with { Settings = inner.Unused.ToDictionary() }, made);
        if (inner?.Content != null)
            part.Content = inner.Content;
        if (!node.IsOtherLayout)
            BuildPart(part);

        var open = owners.Count;
        AddComponents(node, made);
        if (owner != null && inner is not { TakesName: true })
            Fill(node, owner, made);
        if (inner is null)
            ShowText(part);
        else if (inner.LosesText)
            Complain(node, $"{node.Kind} has no such text; see the marks in {node.Kind}.layout");
        foreach (var (name, value) in part.Unread())
            Set(part, name, value, open);

        if (!part.KeepsChildren)
            foreach (var child in node.Children)
                Build(child, part.Content.Transform);
        while (owners.Count > open)
            Finish(part);
        return made;
    }

    private SceneObject Make(LayoutNode node, out Stencil? inner)
    {
        inner = null;
        var made = SceneObject.OnCanvas(node.Name.Length > 0 ? node.Name : node.Kind);
        if (node.Kind == "here" && stencil != null)
            stencil.Content = made;
        return made;
    }

    /// <summary>Another file. One with a class of its own is closed; a stencil fills the fields around it.</summary>
    private SceneObject BuildOther(LayoutNode node, out Stencil? inner)
    {
        inner = null;
        if (!layouts.Contains(node.Kind))
        {
            Complain(node, $"there is no layout \"{node.Kind}\"");
            return SceneObject.OnCanvas(node.Kind);
        }

        var other = layouts.Load(node.Kind);
        inner = other.IsStencil ? new Stencil(node) : null;
        var builder = inner is null
            ? new LayoutBuilder(layouts, other, [], null, mistakes is null ? null : [])
            : new LayoutBuilder(layouts, other, owners, inner, mistakes);
        var made = builder.Build();
        isIncomplete |= builder.isIncomplete;
        if (node.Name.Length > 0)
            made.Name = node.Name;
        return made;
    }

    private void BuildPart(Part part)
    {
        if (layouts.FindPart(part.Node.Kind) is { } build)
            build(part);
        else
            Complain(part.Node, $"\"{part.Node.Kind}\" is no part; there are: {string.Join(", ", layouts.PartNames)}");
    }

    private void ShowText(Part part)
    {
        var node = part.Node;
        if (node.TextId.Length == 0 && node.Sample is null)
            return;

        var label = part.Caption ?? part.Object.GetComponent<Label>();
        if (label is null)
        {
            if (!part.KeepsChildren)
                Complain(node, $"{node.Kind} has no text");
            return;
        }

        if (node.Sample != null)
            Show(label, node.Sample);
        if (node.TextId.Length > 0 && (node.Sample is null || layouts.TextBinder != null))
            Write(label, "@" + node.TextId);
    }

    /// <summary>Sets a value on the area, or on the last component that knows it.</summary>
    private void Set(Part part, string name, string value, int open)
    {
        var (node, made) = (part.Node, part.Object);
        try
        {
            if (name == "when")
            {
                Sort(node, made, value.Split(','));
                return;
            }

            if (name == "as")
            {
                made.Name = value;
                return;
            }

            if (AreaSettings.TrySet(part, name, value))
                return;

            for (var i = owners.Count - 1; i >= open; i--)
                if (owners[i].Target is { } target && owners[i].Fields!.TrySet(target, name, value))
                    return;

            for (var i = made.Components.Count - 1; i >= 0; i--)
                if (PartFields.Of(made.Components[i].GetType()).TrySet(made.Components[i], name, value))
                    return;

            // A class that isn't written yet may bring components for its fields.
            if (owners.FindLastIndex(static o => o.Target is null) >= (node.Name.Length > 0 ? 0 : open))
                return;

            // So may that of another file.
            if (layouts.AllowsUnwritten && node.IsOtherLayout && layouts.Contains(node.Kind) && !layouts.Load(node.Kind).IsStencil)
                return;
        }
        catch (FormatException e)
        {
            Complain(node, $"{name}: expected {e.Message}, found \"{value}\"");
            return;
        }

        var known = made
            .Components.SelectMany(static c => PartFields.Of(c.GetType()).Settings)
            .Concat(AreaSettings.Names)
            .Distinct()
            .Order();
        Complain(node, $"\"{name}\" is no setting of {node.Kind}; there are: {string.Join(", ", known)}");
    }
}
