namespace Vorn.Tiel.Host.Host;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>The skill of a card that is at full power.</summary>
public sealed partial class Host
{
    /// <summary>Clients that run ahead must hear of the skill before its units begin it.</summary>
    private const int CardSkillDelay = 200;

    private void CardSkill(int idUser, RequestCardSkill message)
    {
        var player = gameData.GetPlayer(idUser) ?? throw new LogicException("[카드 스킬]플레이어 확인 불가", -75399);
        var slot =
            player.Deck.GetSlotByCard(message.IdCard)
            ?? throw new LogicException($"[카드 스킬]카드스킬을 사용한 카드를 찾을 수 없음 - id_card:{message.IdCard}", -75404);
        if (slot.Power < SlotData.MaxPower)
            throw new HostException("[카드 스킬]카드스킬 사용실패. 파워가 max가 아님", -75411);
        if (player.World.Mana < slot.CardSkillManaCost)
            throw new HostException("[카드 스킬]마나가 카드 스킬을 사용하기에 부족함", -75405);
        if (shared.Tick < slot.CardSkillActiveTick)
            throw new HostException("[카드 스킬]카드스킬 사용실패. 쿨타임", -75406);

        HostLogger.Log(LogLevel.Debug, $"[카드 스킬] id_card : {slot.IdCard}");
        var card = slot.GetConstCard(slot.IdCard, slot.Lv, 1, 1);
        if (
            card is { CardSkill.CardSkillType: not CardSkillType.None }
            && !GameRuleHelper.CanUseCardSkill(player.World.Board, card, shared.Tick + CardSkillDelay)
        )
            throw new LogicException("[카드 스킬]카드스킬을 사용할 유닛이 없음", -75473);
        if (card == null || !UseCardSkill(player, card, message.Toggle == 1, message.TargetCellIndex))
            return;

        PayMana(player, slot.CardSkillManaCost);
        slot.OnUseCardSkill(shared.Tick);
    }

    /// <returns>Whether anything happened; nothing is paid otherwise.</returns>
    private bool UseCardSkill(PlayerData player, ConstCard card, bool toggle, int targetCellIndex)
    {
        switch (card.CardSkill.CardSkillType)
        {
            case CardSkillType.None:
                return false;
            case CardSkillType.BuffRandomUnit:
            case CardSkillType.BuffUnitOnBoard:
            case CardSkillType.BuffRandomCell:
                gameData.PushSchedule(
                    shared.Tick + CardSkillDelay,
                    player.World.Board.Usn,
                    ScheduleType.Board,
                    new ScheduleCardSkill { IdCard = card.IdCard }
                );
                return true;
            case CardSkillType.StartCardEnhancement:
                return ToggleEnhancement(player.World.Board, card, toggle);
            case CardSkillType.GeguteChampToJoker:
                return Faces.ChangeGeguteChampToJoker(gameRule, player, card.IdCard, targetCellIndex);
            default:
                throw new HostException("Not Implemented Yet", -75030);
        }
    }

    private bool ToggleEnhancement(BoardData board, ConstCard card, bool toggle)
    {
        if (board.IsCardEnhanced(card.IdCard) == toggle)
            return false;

        if (toggle)
            board.StartCardEnhancement(shared.Tick, card);
        else
            board.EndCardEnhancement(shared.Tick, card);
        return true;
    }
}
