namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;

/// <summary>What a player couldn't pay.</summary>
/// <param name="ChargeTypeEventParamName">What it was for, as statistics call it; may be empty.</param>
public readonly record struct GameCoinChargingInfo(EGameCoinType GameCoinType, int Price, string ChargeTypeEventParamName);
