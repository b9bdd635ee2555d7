namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using Vorn.Tiel.Platform;

/// <summary>Where widgets over the battle lie, sorted into layers by name.</summary>
public interface IFloatingUIRoot
{
    Area RootNode { get; }

    /// <summary>The layer of that name, or the root itself.</summary>
    Area GetSubNode(string name);
}

/// <inheritdoc cref="IFloatingUIRoot"/>
public sealed class FloatingUIRootBehaviour : Component, IFloatingUIRoot
{
    /// <summary>From back to front.</summary>
    public List<Area> SubNodes { get; init; } = [];

    public Area RootNode => Area;

    public Area GetSubNode(string name) => SubNodes.Find(node => node.Object.Name == name && node.IsAlive()) ?? RootNode;
}
