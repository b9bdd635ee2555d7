namespace Vorn.Tiel.Model;

using System.Collections.Generic;

/// <summary>The masteries that a player takes into the next battle.</summary>
public interface ICurrentMastery
{
    /// <summary>Each with its points.</summary>
    IReadOnlyCollection<(int Id, int Value)> GetMasteries();
}
