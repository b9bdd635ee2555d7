namespace Vorn.Tiel.Host.GameData;

using Vorn.CommonData.Enum;

/// <summary>What all objects of one battle model share: the running tick, the mode and the wishes for a refresh.</summary>
public sealed class SharedGameData
{
    private int usn;

    public GameMode GameMode { get; set; }

    /// <summary>The model decides; a client's model only predicts.</summary>
    public bool HostMode { get; set; }

    public int StarDownOverTime { get; set; }
    public int DeathOverTime { get; set; }

    /// <summary>The tick of the running step. The record's tick follows only at the end of a host's pass.</summary>
    public int Tick { get; set; }

    /// <summary>Length of the road; mobs are aimed at only before its end.</summary>
    public int MaxPos { get; set; }

    /// <summary>Anybody asks for a refresh at the end of the step; only the root answers and clears the flags.</summary>
    public bool DirtyUnit { get; set; }
    public bool DirtyPower { get; set; }
    public bool DirtyRoadBuff { get; set; }
    public bool DirtyBoardBuff { get; set; }

    /// <summary>None for the scratch boards of a bot, which therefore hear of no schedules.</summary>
    public GameData? Root { get; set; }

    public int IdBand => Root?.IdBand ?? 0;
    public RuleType RuleType => GameMode.ToRuleType();

    /// <summary>The next serial among all objects that schedules can be addressed to.</summary>
    public int GetNewUsn() => ++usn;

    /// <summary>A context for trying things out, without ties to the live battle.</summary>
    public static SharedGameData Clone(SharedGameData source) =>
        new()
        {
            GameMode = source.GameMode,
            HostMode = source.HostMode,
            StarDownOverTime = source.StarDownOverTime,
            DeathOverTime = source.DeathOverTime,
            Tick = source.Tick,
            MaxPos = source.MaxPos,
            DirtyUnit = source.DirtyUnit,
            DirtyPower = source.DirtyPower,
            usn = source.usn,
        };
}
