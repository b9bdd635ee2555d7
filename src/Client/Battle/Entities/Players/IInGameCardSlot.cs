namespace Vorn.Tiel.HostRender.Entity;

using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.UI;

/// <summary>A card that a player has brought into the battle.</summary>
public interface IInGameCardSlot
{
    int CardId { get; }
    int Level { get; }
    bool SpecialRuneEquipped { get; }

    /// <summary>0 when the card has none.</summary>
    int Grade { get; }
}

/// <summary>A card whose power can be bought.</summary>
public interface ICardPowerUp
{
    /// <summary>As predicted.</summary>
    ReadOnlyReactiveProperty<int> Power { get; }

    ReadOnlyReactiveProperty<int> PowerUpCost { get; }
    int MaxPower { get; }
}

/// <summary>A unit's card among the five of the deck.</summary>
public interface IInGameUnitCardSlot : IInGameCardSlot, ICardPowerUp
{
    /// <summary>What keeps the card from being powered up, or its skill from being used, as predicted.</summary>
    ESlotInGameCardState State { get; }

    bool CanPowerUp { get; }
    bool CanUseCardSkill { get; }

    /// <summary>Whether power changes nothing about the card, so that none is sold.</summary>
    bool IgnoresPower { get; }

    /// <summary>The part of the wait for the next power-up that is left.</summary>
    ReadOnlyReactiveProperty<float> PowerUpCoolTimeRate { get; }

    /// <summary>Stars of the card's units on the board.</summary>
    ReadOnlyReactiveProperty<int> TotalStarCount { get; }

    /// <summary>Stars of the card's three shapes; a shape that it lacks has card 0.</summary>
    ReadOnlyReactiveProperty<int> TotalStarCount00 { get; }
    ReadOnlyReactiveProperty<int> TotalStarCount01 { get; }
    ReadOnlyReactiveProperty<int> TotalStarCount02 { get; }
    int TransformCardId00 { get; }
    int TransformCardId01 { get; }
    int TransformCardId02 { get; }

    CardCoolTimeProperty? CardCoolTimeProperty { get; }
    ReadOnlyReactiveProperty<int> CardSkillManaCost { get; }
    ReadOnlyReactiveProperty<int> CardSkillActiveTick { get; }
    CardSkillType CardSkillType { get; }

    /// <summary>In ticks.</summary>
    int CardSkillCoolTime { get; }

    /// <summary>Cards of this side whose skill was used.</summary>
    Observable<int> OnCardSkill { get; }

    UnitBuffType UnitBuffType { get; }
    CombineActionType CombineActionType { get; }
}
