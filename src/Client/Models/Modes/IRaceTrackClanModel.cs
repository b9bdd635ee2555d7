namespace Vorn.Tiel.Model;

/// <summary>What the player's clan has won on the race track.</summary>
public partial interface IRaceTrackClanModel;
