namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Timed jobs of players and units: mana, mobs and further units.</summary>
public abstract partial class BaseGameRule
{
    private const int MobActiveDelay = 500;
    private const int SummonActiveDelay = 1500;

    protected void ProcessJob(PlayerData player, int prevTick, int currentTick)
    {
        if (player.GetNextJobTick() is > 0 and var jobTick && currentTick >= jobTick)
            player.ProcessJob();

        foreach (var unit in player.World.Board.GetUnitEnumerable())
        {
            if (!unit.IsActive())
                continue;

            for (var tick = unit.GetNextJobTick(prevTick); tick > 0 && tick <= currentTick; tick = unit.GetNextJobTick(tick))
                unit.ProcessJob(tick);
        }
    }

    /// <summary>The mana that a unit's job brings its player. Views show it.</summary>
    public virtual int GetManaOnUnitJob(UnitData unit)
    {
        if (unit.ConstCard is not { JobType: JobType.ProduceMana } || SavesJobs(unit))
            return 0;

        var bonus = unit.SuccessJobCount < unit.Star ? unit.GetRuneValue(RuneBuffKey.rune_sp_interval_mana_add) : 0;
        return unit.UnitConstCard!.JobProduceMana + bonus;
    }

    protected virtual void OnUnitJob(int idUser, UnitData unit)
    {
        if (SavesJobs(unit))
            return;

        var card = unit.ConstCard!;
        switch (card.JobType)
        {
            case JobType.None:
                return;
            case JobType.ProduceMana:
                GainMana(GetPlayer(idUser)!, GetManaOnUnitJob(unit));
                break;
            case JobType.CreateMob:
                CreateMob(idUser, GetMobCreateTargetPlayer(idUser, false)!.IdUser, unit);
                break;
            case JobType.SummonUnit:
                if (!SummonUnit(idUser, unit))
                    return;
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(unit), card.JobType, null);
        }

        unit.OnJobComplete();
    }

    /// <summary>Puts the mob that a unit makes onto a road. Another mob's hit points are the measure of its own.</summary>
    protected void CreateMob(int srcIdUser, int tgtIdUser, UnitData unit)
    {
        var card = unit.ConstCard!;
        var activeTick = CurrentTick + MobActiveDelay;
        if (CreateMobRecord(card.JobArg3, CurrentWave, activeTick, MobCreateType.CardAction) is not var (record, constMob))
            return;

        record.MaxHp = ConstMobVital.GetData(GameMode, card.JobArg1, CurrentWave, IdBand).Hp * card.JobArg2 / 10000;
        record.ScaleBp = 1;
        AddMob(GetPlayer(tgtIdUser)!, record, constMob, false, 0);
    }

    /// <summary>Who is being switched away saves the jobs that are left.</summary>
    private static bool SavesJobs(UnitData unit) =>
        unit.ConstCard!.JobMaxCount != 0
        && unit.HasNext()
        && unit.StateReason is UnitStateReason.SwitchTgt or UnitStateReason.SwitchTgtSemele;

    /// <returns>Whether there was room.</returns>
    private bool SummonUnit(int idUser, UnitData unit)
    {
        var player = GetPlayer(idUser) ?? throw new LogicException("플레이어 확인 불가", -75200);
        var board = player.World.Board;
        var idCard = GetRandomCard(player, 1);
        var cellIndex = board.SelectEmptyUnitIndex();
        if (cellIndex == BoardData.NoCell)
            return false;

        var activeTick = CurrentTick + SummonActiveDelay;
        SummonCardByCard(player, cellIndex, idCard, 1, activeTick, unit.IdCard);
        GameData.PushSchedule(
            activeTick,
            board.Usn,
            ScheduleType.Board,
            new ScheduleNotify
            {
                NotifyType = (int)NotifyType.NotifySummonUnit,
                ProjId = unit.ConstCard!.NotifyProjId,
                Arg1 = unit.CellIndex,
                Arg2 = cellIndex,
            }
        );
        return true;
    }
}
