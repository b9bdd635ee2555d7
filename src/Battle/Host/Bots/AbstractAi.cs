namespace Vorn.Tiel.Host.AI;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.Utils;

/// <summary>Looks at a battle from one player's side and decides what to ask for next. It only reads.</summary>
public abstract partial class AbstractAi : IAccessConstCard
{
    /// <summary>After so long without new mana nobody saves up any longer.</summary>
    private const int DryTick = 10000;

    private int lastMana;
    private int lastGainTick;

    protected AbstractAi(GameData gameData, int idUser)
    {
        GameData = gameData;
        IdUser = idUser;
        Player = gameData.GetPlayer(idUser) ?? throw new LogicException($"No player {idUser} for a bot", -75005);
        CardStats = Player.Deck.CardStats;
        foreach (var player in gameData.GetPlayerEnumerable())
        {
            if (player != Player)
                OpPlayer = player;
        }

        ListCards();
    }

    public RuleType RuleType => GameData.RuleType;

    protected GameData GameData { get; }
    protected int IdUser { get; }
    protected PlayerData Player { get; }
    protected WorldData World => Player.World;

    /// <summary>None where one plays alone.</summary>
    protected PlayerData? OpPlayer { get; }
    protected CardStats CardStats { get; }

    /// <summary>Whether the tower's skill may be used at all.</summary>
    protected bool EnableTowerSkill { get; private set; } = true;

    /// <summary>Cards are made stronger only up to this power.</summary>
    protected int PowerUpLimit { get; private set; } = SlotData.MaxPower;

    /// <summary>The tick of the current decision.</summary>
    protected int CurrentTick => GameData.SharedData.Tick;

    /// <summary>Whether nothing brings mana: what is there is spent on what it is enough for.</summary>
    protected bool IsDry => CurrentTick - lastGainTick >= DryTick;

    /// <summary>One decision.</summary>
    /// <returns>What to send; none when there is nothing worth doing.</returns>
    public HostPacket? GetRequest()
    {
        if (World.Mana > lastMana)
            lastGainTick = CurrentTick;
        lastMana = World.Mana;
        return GetStarSavingRequest() ?? Decide();
    }

    /// <summary>Holds a weak bot back.</summary>
    public void SetPowerUpLimit(int limit)
    {
        if (limit <= SlotData.MaxPower)
            PowerUpLimit = limit;
        else
            HostLogger.Log(LogLevel.Error, $"MaxPower 이상을 지정하려 함. ({limit})");
    }

    public void SetEnableTowerSkill(bool enable) => EnableTowerSkill = enable;

    protected abstract HostPacket? Decide();
}
