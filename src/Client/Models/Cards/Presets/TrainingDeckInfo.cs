namespace Vorn.Tiel.Model;

using System.Collections.Generic;

/// <summary>A deck that takes the place of the player's own for one battle.</summary>
public sealed class TrainingDeckInfo : ICurrentCardDeck, ICurrentMastery
{
    public CardInfo? TowerCardInfo { get; init; }

    public IReadOnlyList<CardInfo> UnitCardInfos { get; init; } = [];

    public IReadOnlyCollection<(int Id, int Value)>? Masteries { get; init; }

    public IReadOnlyCollection<(int Id, int Value)> GetMasteries() => Masteries ?? [];
}
