namespace Vorn.Tiel.Model;

using System;
using R3;

/// <summary>How a badge looks. Of several, the first that counts anything shows.</summary>
public enum ENotiIconType
{
    Event = 0,
    New = 1,
    RedNumber = 2,
    Red = 3,
    GreenNumber = 4,
    Green = 5,
}

public interface IHasIntProperty
{
    ReadOnlyReactiveProperty<int> Value { get; }
}

/// <summary>One thing that calls for the player's attention: nothing at 0, otherwise so many.</summary>
public interface INotiInfo : IHasIntProperty, IDisposable
{
    ENotiIconType IconType { get; }
}
