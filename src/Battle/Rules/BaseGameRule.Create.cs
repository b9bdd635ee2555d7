namespace Vorn.Tiel.Host.GameRule;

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
            RuleType.Coop => new CoopGameRule(gameData, hostRandom),
            RuleType.Raid => new RaidGameRule(gameData, hostRandom),
            RuleType.Racetrack => new RacetrackGameRule(gameData, hostRandom),
            RuleType.Push => new PushGameRule(gameData, hostRandom),
            _ => throw new HostException("아직 미구현", -75030),
        };
}
