namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ServerData;

/// <summary>What the scene before leaves for a battle's scene.</summary>
public sealed class InGameSceneParameter : ModelBase
{
    public BattleType battleType;

    /// <summary>Of a battle on this device; invalid leaves the choice to the scene.</summary>
    public GameMode gameMode;

    /// <summary>Whether the scene starts the battle itself.</summary>
    public bool autoStart = true;

    /// <summary>Whether the decks' objects are made before the battle begins.</summary>
    public bool preload;

    /// <summary>Whether the player comes back to a battle that ran on.</summary>
    public bool reconnected;

    /// <summary>0 draws a new one.</summary>
    public int randomSeed;

    /// <summary>0 leaves the choice to the mode.</summary>
    public int waveSet;

    /// <summary>The opponent of a battle on this device.</summary>
    public NpcBot? bot;

    /// <summary>The player's, in a battle on this device.</summary>
    public List<RuneServerData> Runes = [];

    /// <summary>Takes the place of the player's deck.</summary>
    public TrainingDeckInfo? TrainingDeck;

    public string replayFilePath = "";
    public bool sendPacketLog;
    public bool receivePacketLog;
}
