namespace Vorn.Tiel.Model;

/// <summary>The race in which a small group of players runs for some days.</summary>
public partial interface IShortTermRaceModel;
