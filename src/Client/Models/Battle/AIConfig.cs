namespace Vorn.Tiel.Model;

using System.Collections.Generic;

/// <summary>What the computer may do as a player, by the arena of whoever plays against it.</summary>
public sealed class AIConfig
{
    private const int DefaultPowerUpLimit = 5;

    public List<Data> settings = [];

    public int GetPowerUpLimit(int arena) => settings.Find(s => s.arena == arena)?.powerUpLimit ?? DefaultPowerUpLimit;

    public bool GetEnableTowerSkill(int arena) => settings.Find(s => s.arena == arena)?.enableTowerSkill ?? true;

    public sealed class Data
    {
        public int arena;
        public int powerUpLimit;
        public bool enableTowerSkill;
    }
}
