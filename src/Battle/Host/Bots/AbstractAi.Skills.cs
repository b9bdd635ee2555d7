namespace Vorn.Tiel.Host.AI;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.Utils;

/// <summary>What is left when neither units nor cards need anything: the tower's skill, items and the cards' skills.</summary>
public abstract partial class AbstractAi
{
    private const int UsableInterval = 10000;
    private const int FirstCardSkillTick = 10000;
    private const int MinTransformStar = 4;
    private const float MinTowerActionValue = 6;

    /// <summary>For how long a state that costs mana every second should last at least.</summary>
    private const int EnhancementSeconds = 10;

    private int usableTick;

    protected TowerSkillType TowerSkillType => World.Tower.ConstCard?.TowerSkill.TowerSkillType ?? TowerSkillType.None;

    /// <summary>What the tower's skill is worth now, and at which unit to aim it.</summary>
    protected abstract (float Value, int Argument) GetBestTowerAction();

    protected bool CanUseTowerSkill() =>
        World.Tower.NextTowerSkillCost < World.Mana && World.Tower.SkillActiveTick < CurrentTick && !World.Tower.IsSilence(CurrentTick);

    protected HostPacket? GetSkillRequest() => GetMaskRequest() ?? GetTowerSkillRequest() ?? GetUsableRequest() ?? GetCardSkillRequest();

    /// <summary>Whether a unit is strong enough to spend the tower's skill on it.</summary>
    protected static bool IsTransformable(UnitData unit) =>
        !unit.IsEmpty() && unit.ConstCard != null && unit.CanAction() && unit.Star >= MinTransformStar;

    private HostPacket? GetTowerSkillRequest() =>
        EnableTowerSkill && CanUseTowerSkill() && GetBestTowerAction() is { Value: > MinTowerActionValue, Argument: var argument }
            ? GetTowerSkillPacket(argument)
            : null;

    private HostPacket? GetUsableRequest()
    {
        if (usableTick + UsableInterval >= CurrentTick)
            return null;

        foreach (var usable in World.GetUsables())
        {
            if (usable.Stack < 1 || usable.ActiveTick >= CurrentTick)
                continue;

            usableTick = CurrentTick;
            return GetUseUsablePacket(usable);
        }

        return null;
    }

    /// <summary>Of a card that can do something with it now. States that last until they are switched off are left to people.</summary>
    private HostPacket? GetCardSkillRequest()
    {
        if (CurrentTick <= FirstCardSkillTick)
            return null;

        for (var i = DeckData.SlotIndexMin; i <= DeckData.SlotIndexMax; i++)
        {
            if (
                Player.Deck.GetSlotByIndex(i) is { Power: >= SlotData.MaxPower } slot
                && World.Mana >= slot.CardSkillManaCost
                && CurrentTick >= slot.CardSkillActiveTick
                && this.GetConstCard(slot.IdCard, ConstCard.DefaultLv, 1, 1) is { } card
                && card.CardSkill.CardSkillType != CardSkillType.None
                && (card.CardSkill.CardSkillType != CardSkillType.StartCardEnhancement || IsWorthStarting(slot, card.ConstCardEnhancement))
                && GameRuleHelper.CanUseCardSkill(World.Board, card, CurrentTick)
            )
                return GetUseCardSkillPacket(slot.IdCard, FindUnitForJoker(slot.IdCard));
        }

        return null;
    }

    /// <summary>Whether there is mana to keep a state up for a while, and somebody to use it on. It ends by itself when the mana does.</summary>
    private bool IsWorthStarting(SlotData slot, ConstCardEnhancement enhancement) =>
        !World.Board.IsCardEnhanced(slot.IdCard)
        && World.Mana >= slot.CardSkillManaCost + EnhancementSeconds * enhancement.PerSecManaCost
        && World.Road.HasAliveMob();

    /// <summary>The cell of a unit that may become a joker. Other skills need none.</summary>
    private int FindUnitForJoker(int idCard)
    {
        foreach (var unit in World.Board.GetUnitEnumerable())
        {
            if (unit.IdCard == idCard && GameRuleHelper.CanChangeGeguteChampToJoker(unit, CurrentTick))
                return unit.CellIndex;
        }

        return BoardData.NoCell;
    }
}
