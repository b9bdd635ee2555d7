namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Tower skills that bring units.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>Between a new owl and what speeds all owls up.</summary>
    private const int OwlSpeedDelay = 400;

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

    /// <summary>The unit that only this tower has. Each use makes all of them stronger, also without room for another.</summary>
    private bool UseTowerSkill_SummonTowerSummonee(int idUser, ConstCard.TowerSkillMeta towerSkill)
    {
        var player = CheckPlayer(GameData.GetPlayer(idUser), -75110);
        var tower = player.World.Tower;
        var board = player.World.Board;
        var (startTick, hitTick) = GetSkillTicks(player, towerSkill);
        var level = tower.SummoneeBuffLevel;
        var rises = level < towerSkill.SummoneeBuffLvMax;
        if (rises)
            GameData.PushSchedule(
                CurrentTick + MinSkillDelay,
                tower.Usn,
                ScheduleType.Tower,
                new ScheduleTowerSummoneeBuffLevel { BuffLv = level + 1 }
            );

        var cell = board.SelectEmptyUnitIndex();
        if (cell != BoardData.NoCell)
            SummonCardByCard(player, cell, towerSkill.SummoneeCardId, GetSummoneeStar(level), hitTick, towerSkill.IdCard);
        if (!SpeedUpSummonees(player, towerSkill) && !rises && cell == BoardData.NoCell)
            return false;

        SendTowerSkill(idUser, towerSkill, startTick, hitTick, cell == BoardData.NoCell ? 0 : 1, [cell]);
        return true;
    }

    private static int GetSummoneeStar(int level)
    {
        var star = 1;
        foreach (var needed in ConstCommon.array_laura_owl_star_by_summonee_buff_level)
        {
            if (needed > level)
                break;
            star++;
        }

        return star;
    }

    private bool SpeedUpSummonees(PlayerData player, ConstCard.TowerSkillMeta towerSkill)
    {
        var rate = ConstCommon.rune_sp_owl_spd_up_rate;
        if (
            !player.CardRunes.GetRuneValue(null, towerSkill.IdCard, RuneBuffKey.rune_sp_owl_spd_up, out var value)
            || rate != 0 && HostRandom.Next(0, 10000) >= rate
        )
            return false;

        GameData.PushSchedule(
            CurrentTick + OwlSpeedDelay,
            player.World.Board.Usn,
            ScheduleType.Board,
            new ScheduleSetUnitBuff
            {
                SrcIdCard = towerSkill.IdCard,
                TgtIdCard = towerSkill.SummoneeCardId,
                CellIndex = BoardData.NoCell,
                BuffType = (int)BuffType.BuffSpeedUpEx,
                BuffValue = value,
                BuffDuration = ConstCommon.rune_sp_owl_spd_up_duration,
            }
        );
        return true;
    }
}
