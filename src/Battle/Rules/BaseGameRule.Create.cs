namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

public abstract partial class BaseGameRule
{
    /// <summary>The rule of a battle's mode.</summary>
    /// <param name="gameData">The battle.</param>
    /// <param name="hostRandom">Only for the host.</param>
    public static BaseGameRule Create(GameData gameData, ManagedRandom? hostRandom) =>
        gameData.RuleType switch
        {
            RuleType.Single => new SingleGameRule(gameData, hostRandom),
            RuleType.Pvp => new PvpGameRule(gameData, hostRandom),
            RuleType.PvpChallengeMana => new PvpChallengeManaRule(gameData, hostRandom),
            RuleType.Coop or RuleType.Raid or RuleType.Racetrack or RuleType.Push => throw new NotImplementedException(
                $"The rule of {gameData.RuleType}"
            ),
            _ => throw new HostException("아직 미구현", -75030),
        };
}
