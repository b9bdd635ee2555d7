namespace Vorn.Tiel.Platform.Layouts;

using System;

/// <summary>
/// A field that the layout fills with the part of the same name: an object, an <see cref="Area"/>, a <see cref="Template"/>,
/// any component on the part, a class that has such fields itself, or an array of them where the name stands several times.
/// A nullable field may stay empty. Without a part of that name, a setting of the same name on the component's own line fills
/// a plain value.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PartAttribute : Attribute;

/// <summary>
/// A component that parts don't have by themselves: a layout adds it to the part when the field of that name asks for it.
/// Classes derived from one that says so do the same.
/// </summary>
/// <param name="kind">The part that suits it where a layout doesn't say: see "rest".</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class JoinsPartsAttribute(string kind = "column") : Attribute
{
    public string Kind => kind;
}

/// <summary>
/// A component that keeps lists of the parts below it. A part joins one by the setting "when": <c>when=Locked,Sold</c>.
/// </summary>
public interface ISortsParts
{
    /// <summary>Answers whether it knows the word; otherwise a component further above is asked.</summary>
    bool Take(string word, SceneObject part);
}
