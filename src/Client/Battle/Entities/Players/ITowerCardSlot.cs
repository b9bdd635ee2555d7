namespace Vorn.Tiel.HostRender.Entity;

using R3;
using Vorn.Tiel.Host.Enum;

/// <summary>What keeps a tower from its skill: the first that holds.</summary>
public enum TowerSkillState
{
    Ready = 0,
    Fallen = 1,

    /// <summary>It rests from the last time, or the opponent keeps it silent.</summary>
    CoolTime = 2,
    InsufficientMana = 3,

    /// <summary>The player is picking a unit.</summary>
    UnitSelect = 4,

    /// <summary>The skill wants a unit, and there is none.</summary>
    NoUnit = 5,

    /// <summary>Nobody lives in it who could have a skill.</summary>
    Empty = 6,
}

/// <summary>The tower's card and its skill.</summary>
public interface ITowerCardSlot : IInGameCardSlot
{
    /// <summary>As predicted.</summary>
    TowerSkillState SkillState { get; }

    /// <summary>Seconds until the skill can be used again.</summary>
    ReadOnlyReactiveProperty<float> CoolTime { get; }

    /// <summary>The part of that time that is left.</summary>
    ReadOnlyReactiveProperty<float> CoolTimeRate { get; }

    /// <summary>As predicted.</summary>
    ReadOnlyReactiveProperty<int> TowerSkillCost { get; }

    ReadOnlyReactiveProperty<bool> FreeSkill { get; }

    /// <summary>Ticks between which the skill is blocked.</summary>
    ReadOnlyReactiveProperty<int> InactiveSkillTickBegin { get; }
    ReadOnlyReactiveProperty<int> InactiveSkillTickEnd { get; }

    Observable<int> OnTowerSkillCostChange { get; }

    /// <summary>By how many ticks the wait was shortened.</summary>
    Observable<int> OnTowerSkillCoolTimeReduced { get; }

    ReadOnlyReactiveProperty<int> NextTowerSkillCostRate { get; }

    /// <summary>Whether the skill summons a card.</summary>
    ReadOnlyReactiveProperty<bool> HasSummonee { get; }
    ReadOnlyReactiveProperty<int> SummoneeBuffLevel { get; }

    /// <summary>How many grades of cards are on the board, for towers that count them.</summary>
    ReadOnlyReactiveProperty<int> CardGradeTypes { get; }

    IBelialTowerSkill? BelialTowerSkill { get; }
    IMedbSpRuneAbility? MedbSpRuneAbility { get; }
    FactionType Faction { get; }
    TowerEntity TowerEntity { get; }
}

public interface ITowerHPModel
{
    ReadOnlyReactiveProperty<int> Hp { get; }

    /// <summary>As many as it can have.</summary>
    int MostHp { get; }

    /// <summary>The hit points that are left after each loss.</summary>
    Observable<int> OnDamaged { get; }

    /// <summary>The hit points with which sudden death begins.</summary>
    Observable<int> OnSuddenDeath { get; }
}

/// <summary>The draw of a tower that bets on its stars.</summary>
public interface IBelialTowerSkill
{
    ReadOnlyReactiveProperty<int> BelialStar00 { get; }
    ReadOnlyReactiveProperty<int> BelialStar01 { get; }
    ReadOnlyReactiveProperty<int> BelialStar02 { get; }
    ReadOnlyReactiveProperty<int> BelialBonusStar { get; }
    ReadOnlyReactiveProperty<BuffType> BuffType { get; }
    ReadOnlyReactiveProperty<int> BuffValue { get; }
    ReadOnlyReactiveProperty<int> BuffLv { get; }
    ReadOnlyReactiveProperty<int> BuffBonus { get; }
}

/// <summary>The gauge of a tower whose skill a rune makes free.</summary>
public interface IMedbSpRuneAbility
{
    bool Active { get; }
    ReadOnlyReactiveProperty<int> TowerGauge { get; }
    int TowerGaugeMax { get; }
}

/// <summary>How far a tower has come that counts equal units.</summary>
public interface INatalisTowerInfo
{
    ReadOnlyReactiveProperty<int> Grade { get; }
    ReadOnlyReactiveProperty<int> Count { get; }
}
