namespace Vorn.Tiel;

using System;

/// <summary>Names the layout of a presenter class that is made by its type: <c>[ResourceKey("Window_Mailbox")]</c>. Derived classes name their own.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ResourceKeyAttribute(string resourceKey) : Attribute
{
    public string ResourceKey { get; } = resourceKey;
}
