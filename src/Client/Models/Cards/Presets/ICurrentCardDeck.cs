namespace Vorn.Tiel.Model;

using System.Collections.Generic;

/// <summary>A tower and five units, each with its level.</summary>
public interface ICardPresetInfo
{
    /// <summary>None while no preset is chosen.</summary>
    CardInfo? TowerCardInfo { get; }
    IReadOnlyList<CardInfo> UnitCardInfos { get; }
}

/// <summary>The cards that a player takes into the next battle.</summary>
public interface ICurrentCardDeck : ICardPresetInfo;
