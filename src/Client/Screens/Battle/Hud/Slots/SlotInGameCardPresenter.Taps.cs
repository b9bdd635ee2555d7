namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <content>What a tap does, or why it does nothing.</content>
public sealed partial class SlotInGameCardPresenter : ISelectUnitListener
{
    [Inject]
    private readonly IInGameModel inGameModel = null!;

    [Inject]
    private readonly IPlayerCommand command = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    /// <summary>Before it a tap on the skill does nothing: the one before has just been sent.</summary>
    private int cardSkillEnableTick;

    public void OnSelectUnit(CellEntity cell) => RequestCardSkill(0, cell.CellIndex);

    private void OnButtonClicked()
    {
        State = cardSlot.State;
        if (State.HasFlag(ESlotInGameCardState.UnitSelect))
            return;

        if (!inGameModel.CanPlayerAction.CurrentValue)
            systemMessage.RefuseForFallenTower(Area, inGameModel);
        else if (HasSkill && worldObserver.GetPowerUp(cardSlot.CardId, faction) == cardSlot.MaxPower)
            UseCardSkill();
        else if (cardSlot.IgnoresPower)
            systemMessage.Refuse(Area, cardSlot.CardId == ConstCommon.blank_id_card ? "dummy_wisp_ingame_sys" : "ingame_no_power_msg");
        else if (CanPowerUp)
            inGameModel.RequestPowerUp(slotIndex);
        else
            Explain(
                ESlotInGameCardState.SufficientMana,
                (ESlotInGameCardState.MaxPower, "ingame_max_power_msg"),
                (ESlotInGameCardState.CoolTime, "ingame_cooltime_msg")
            );
    }

    private void UseCardSkill()
    {
        if (!CanUseCardSkill)
        {
            var noUnit =
                worldObserver.GetUnitCount(cardSlot.CardId, faction) < 1 ? "ingame_card_skill_fail_msg"
                : cardSlot.CardSkillType is CardSkillType.BuffRandomUnit or CardSkillType.GeguteChampToJoker ? "ingame_no_unit_msg"
                : "ingame_cooltime_msg"; // frozen, or about to change
            Explain(
                ESlotInGameCardState.CardSkillSufficientMana,
                (ESlotInGameCardState.CardSkillNoUnit, noUnit),
                (ESlotInGameCardState.CardSkillCollTime, "ingame_cooltime_msg")
            );
            return;
        }

        var cardId = cardSlot.CardId;

        if (worldObserver.TickValue.CurrentValue < cardSkillEnableTick)
            return;

        if (cardSlot.CardSkillType == CardSkillType.GeguteChampToJoker)
            worldObserver.CardActionSystem.WaitUnitSelect(this, false, CanBecomeJoker);
        else
            RequestCardSkill(
                cardSlot.CardSkillType == CardSkillType.StartCardEnhancement && !worldObserver.IsRunning(faction, cardId) ? 1 : 0,
                -1
            );
    }

    private bool CanBecomeJoker(UnitEntity unit) =>
        unit.Id == cardSlot.CardId
        && unit.UnitData is { } data
        && GameRuleHelper.CanChangeGeguteChampToJoker(data, worldObserver.TickValue.CurrentValue);

    private void RequestCardSkill(int toggle, int cellIndex)
    {
        command.RequestCardSkill(cardSlot.CardId, toggle, cellIndex);
        BlockSkill();
    }

    private void BlockSkill() => cardSkillEnableTick = worldObserver.TickValue.CurrentValue + HostRenderConst.CardSkillDelay;

    /// <summary>Says each reason that holds.</summary>
    private void Explain(ESlotInGameCardState enoughMana, params ReadOnlySpan<(ESlotInGameCardState Flag, string Sid)> reasons)
    {
        foreach (var (flag, sid) in reasons)
            if (State.HasFlag(flag))
                systemMessage.Refuse(Area, sid);
        if (!State.HasFlag(enoughMana))
            Refusal.RefuseForMana(Area);
    }
}
