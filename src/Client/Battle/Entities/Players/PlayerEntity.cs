namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Threading.Tasks;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Shows one side of a battle. Its id is the user.</summary>
public class PlayerEntity : HRDataEntityBehaviour<PlayerData>, IPlayerData
{
    /// <summary>The side, as the scene says.</summary>
    public FactionType serializedFaction;

    public PlayerData? PlayerData => Data;

    public WorldEntity WorldEntity => throw new NotImplementedException();

    public DeckEntity DeckEntity => throw new NotImplementedException();

    public string Nick => Data?.Nick ?? "";
    public bool Pass => Data?.Pass > 0;
    public int Crown => Data?.Trophy ?? 0;
    public string ClanName => Data is { IdClan: not 0 } data ? data.ClanName : "";
    public int ClanMarkId => Data is { IdClan: not 0 } data ? data.ClanMark : 0;
    public int Level => Data?.Level ?? 0;
    public int UserId => Data?.IdUser ?? 0;
    public Observable<int> OnMasteryAddMana => throw new NotImplementedException();

    /// <summary>Whether the computer plays this side.</summary>
    public bool RunAI { get; set; }

    /// <summary>Whether the computer may act.</summary>
    public bool UpdateAI { get; set; } = true;

    /// <param name="preload">Whether the deck's objects are made before the battle begins.</param>
    public void Setup(bool preload) => throw new NotImplementedException();

    /// <summary>What the connected data needs to be shown is there.</summary>
    public Task OnConnectionComplete() => throw new NotImplementedException();

    public Task PreLoad() => throw new NotImplementedException();

    /// <summary>Whether all is loaded. The first yes is told to the host.</summary>
    public bool Ready() => throw new NotImplementedException();

    public void SetAIPowerUpLimit(int limit) => throw new NotImplementedException();

    public void SetAIEnableTowerSkill(bool enable) => throw new NotImplementedException();

    public int GetMasteryValue(MasteryBuffKey key) => Data?.GetMasteryPoint(key) ?? 0;
}
