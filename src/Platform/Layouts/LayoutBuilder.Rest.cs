namespace Vorn.Tiel.Platform.Layouts;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;

/// <content>"rest": plain parts for all fields that the layout doesn't place, so that a window works before it is beautiful.</content>
internal sealed partial class LayoutBuilder
{
    private const int ItemsOfList = 3;

    /// <summary>The part for each type of field; any other gets a column.</summary>
    private static readonly Dictionary<Type, string> Kinds = new()
    {
        [typeof(Label)] = "label",
        [typeof(Button)] = "button",
        [typeof(Toggle)] = "tick",
        [typeof(ToggleGroup)] = "tabs",
        [typeof(Image)] = "picture",
        [typeof(RawImage)] = "surface",
        [typeof(Bar)] = "bar",
        [typeof(Slider)] = "slider",
        [typeof(TextInput)] = "input",
        [typeof(DropDown)] = "choice",
        [typeof(ScrollView)] = "scroll",
        [typeof(ListView)] = "list",
    };

    private static readonly HashSet<string> KindsWithText = ["label", "button", "tick", "input", "choice"];

    /// <summary>Remembers the place; what is left is known only after the last line.</summary>
    private void KeepRest(LayoutNode node, Transform parent)
    {
        if (owners.Count == 0)
            Complain(node, "there is no component around \"rest\"");
        else
            owners[^1].Rest = (parent.Object, parent.ChildCount, node.Settings.ContainsKey("all") || node.Name == "all");
    }

    private void BuildRest(FieldOwner owner)
    {
        if (owner.Rest is not { } rest)
            return;

        var index = rest.Index;
        foreach (var (name, field) in owner.Empty().ToArray())
        {
            if (field.IsOptional && !rest.IsAll)
                continue;

            for (var i = 0; i < (field.IsList ? ItemsOfList : 1); i++)
                if (Build(PlainPart(owner.Line, name, field), rest.Parent.Transform) is { } made)
                    made.Transform.SiblingIndex = index++;
        }
    }

    private LayoutNode PlainPart(int line, string name, PartField field)
    {
        var kind = field.Joining?.Kind ?? Kinds.GetValueOrDefault(field.Item, "column");
        var hasParts = !char.IsUpper(kind[0]) && (field.IsRecord || (field.Joining != null && PartFields.Of(field.Item).Parts.Count > 0));
        return new LayoutNode(line, kind, name, [], "", KindsWithText.Contains(kind) ? Spoken(name) : null, LayoutNode.Empty.Settings)
        {
            Children = hasParts ? [LayoutNode.Empty with { Line = line }] : [],
        };
    }

    /// <summary>"clanNameText" and "clan_name_text" read "Clan name text".</summary>
    private static string Spoken(string name)
    {
        var words = new StringBuilder(name.Length + 4);
        foreach (var c in name)
        {
            if (words.Length > 0 && (c == '_' || char.IsUpper(c)))
                words.Append(' ');
            if (c != '_')
                words.Append(words.Length == 0 ? char.ToUpperInvariant(c) : char.ToLowerInvariant(c));
        }

        return words.ToString();
    }
}
