namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Tower skills that bring units.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>Units of the deck. With a rune some of them are of its first card, which the event does not show.</summary>
    private bool UseTowerSkill_SummonUnit(int idUser, ConstCard.TowerSkillMeta towerSkill)
    {
        var player = CheckPlayer(GameData.GetPlayer(idUser), -75160);
        var board = player.World.Board;
        var (startTick, hitTick) = GetSkillTicks(player, towerSkill);
        var count = towerSkill.UnitCnt + (GameRuleHelper.Dice(HostRandom, towerSkill.ExtraUnitBp) ? towerSkill.ExtraUnitCnt : 0);
        var summoned = SummonFirstCards(player, towerSkill, count, hitTick);

        skillCells.Clear();
        for (; summoned < count && board.SelectEmptyUnitIndex() is not BoardData.NoCell and var cell; summoned++)
        {
            SummonCardByCard(player, cell, GetRandomCard(player, 1), 1, hitTick, towerSkill.IdCard);
            skillCells.Add(cell);
        }

        if (summoned == 0)
            throw new LogicException("소환 불가", -75161);

        SendTowerSkill(idUser, towerSkill, startTick, hitTick, argList: skillCells);
        return true;
    }

    /// <returns>How many came.</returns>
    private int SummonFirstCards(PlayerData player, ConstCard.TowerSkillMeta towerSkill, int rounds, int activeTick)
    {
        var idCard = player.Deck.GetSlotByIndex(DeckData.SlotIndexMin)!.IdCard;
        if (
            idCard == ConstCommon.blank_id_card
            || !player.CardRunes.GetRuneValue(null, towerSkill.IdCard, RuneBuffKey.rune_sp_summon_d01_rate, out var rate)
        )
            return 0;

        var summoned = 0;
        for (var i = 0; i < rounds; i++)
        {
            if (HostRandom.Next(0, 10000) >= rate)
                continue;

            var cell = player.World.Board.SelectEmptyUnitIndex();
            if (cell == BoardData.NoCell)
                break;

            SummonCardByCard(player, cell, GetSummonCard(player, idCard, 1, HostRandom, 0), 1, activeTick, towerSkill.IdCard);
            summoned++;
        }

        return summoned;
    }

    private bool UseTowerSkill_SummonTowerSummonee(int idUser, ConstCard.TowerSkillMeta towerSkill)
    {
        var player = CheckPlayer(GameData.GetPlayer(idUser), -75110);
        var (startTick, hitTick) = GetSkillTicks(player, towerSkill);
        var (cell, isUseful) = Summonees.Summon(this, player, towerSkill, hitTick);
        if (isUseful)
            SendTowerSkill(idUser, towerSkill, startTick, hitTick, cell == BoardData.NoCell ? 0 : 1, [cell]);
        return isUseful;
    }
}
