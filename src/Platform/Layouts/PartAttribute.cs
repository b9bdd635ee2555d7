namespace Vorn.Tiel.Platform.Layouts;

using System;

/// <summary>
/// A field that the layout fills with the part of the same name: an object, an <see cref="Area"/>, a <see cref="Template"/>,
/// any component on the part, or an array of them where the name stands several times. A nullable field may stay empty.
/// Without a part of that name, a setting of the same name on the component's own line fills a plain value.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PartAttribute : Attribute;
