namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Mana that units give the opponent or burn there, and what else they do at their end.</summary>
public abstract partial class MultiGameRule
{
    private const int ManaModifyDelay = 1000;
    private const int MinScheduleTick = 300;

    /// <summary>A second later the opponent gains or loses mana.</summary>
    protected void ManaModifyOpPlayer(PlayerData player, UnitData unit, int tick, int modifyMana)
    {
        var opponent = GetOpPlayer(player.IdUser)!;
        GameData.PushSchedule(
            Math.Max(tick + ManaModifyDelay, MinScheduleTick),
            opponent.World.Board.Usn,
            ScheduleType.Board,
            new ScheduleModifyMana
            {
                IdUser = opponent.IdUser,
                CellIndex = unit.CellIndex,
                Mana = modifyMana,
            }
        );
    }

    public override void UnitExpireActionOnDecreaseStar(PlayerData player, UnitData unit, int decreaseTick, int downStar)
    {
        base.UnitExpireActionOnDecreaseStar(player, unit, decreaseTick, Math.Max(0, downStar));
        if (HasExpireAction(unit, ExpireActionType.CombineActionOnDecreaseStar))
            CombineAction_ShootHostProj(player.IdUser, null, unit, unit.ConstCard!.CombineAction, 1);
    }

    protected override void UnitExpireActionOnDecreaseStar(
        PlayerData player,
        UnitData unit,
        int decreaseTick,
        int downStar,
        UnitConstCard.ExpireAction expireAction
    )
    {
        var lostStars = Math.Max(0, downStar);
        base.UnitExpireActionOnDecreaseStar(player, unit, decreaseTick, lostStars, expireAction);
        ExpireActionOnOpPlayer(player, unit, decreaseTick, lostStars, expireAction);
    }

    protected override void UnitExpireActionOnTransform(
        PlayerData player,
        UnitData unit,
        int transformTick,
        UnitConstCard.ExpireAction expireAction
    )
    {
        base.UnitExpireActionOnTransform(player, unit, transformTick, expireAction);
        ExpireActionOnOpPlayer(player, unit, transformTick, unit.Star, expireAction);
    }

    public override void UnitExpireActionOnCombine(PlayerData player, UnitData? srcUnit, UnitData tgtUnit, int expireTick)
    {
        base.UnitExpireActionOnCombine(player, srcUnit, tgtUnit, expireTick);
        Modify(ExpireActionType.IncreaseMana, static action => action.ExpireActionProduceMana);
        Modify(ExpireActionType.ManaBurn, static action => -action.ExpireActionBurnMana);

        void Modify(ExpireActionType type, Func<UnitConstCard.ExpireAction, int> manaPerStar)
        {
            var fromTarget = SumOnOpPlayer(tgtUnit, type, manaPerStar);
            var mana = fromTarget + (srcUnit == null ? 0 : SumOnOpPlayer(srcUnit, type, manaPerStar));
            if (mana != 0)
                ManaModifyOpPlayer(player, fromTarget != 0 || srcUnit == null ? tgtUnit : srcUnit, expireTick, mana);
        }
    }

    /// <summary>The side that fired gains the mana.</summary>
    protected override void OnUnitDispelled(int idUser, UnitData unit, ConstProjectile constProj, bool fromOpponent) =>
        GainManaOnDispell(fromOpponent ? GetOpPlayer(idUser) : GetPlayer(idUser), constProj);

    /// <summary>Here a rune pays for the mobs that a unit makes.</summary>
    public override int GetManaOnUnitJob(UnitData unit) =>
        unit.ConstCard is { JobType: JobType.CreateMob }
            ? unit.GetRuneValue(RuneBuffKey.rune_sp_add_mana_on_create_mob)
            : base.GetManaOnUnitJob(unit);

    /// <summary>Mobs that units make walk on the opponent's road.</summary>
    protected override void OnUnitJob(int idUser, UnitData unit)
    {
        if (unit.ConstCard is not { JobType: JobType.CreateMob })
        {
            base.OnUnitJob(idUser, unit);
            return;
        }

        CreateMob(idUser, GetMobCreateTargetPlayer(idUser, true)!.IdUser, unit);
        GetPlayer(idUser)!.World.GetSyncData().Mana += GetManaOnUnitJob(unit);
        unit.OnJobComplete();
    }

    private void ExpireActionOnOpPlayer(PlayerData player, UnitData unit, int tick, int burntStars, UnitConstCard.ExpireAction expireAction)
    {
        if (!expireAction.ExpireActionOpPlayer)
            return;

        if (expireAction.ExpireActionType == ExpireActionType.ManaBurn)
            ManaModifyOpPlayer(player, unit, tick, -expireAction.ExpireActionBurnMana * burntStars);
        else if (expireAction.ExpireActionType == ExpireActionType.IncreaseMana)
            ManaModifyOpPlayer(player, unit, tick, unit.Star * expireAction.ExpireActionProduceMana);
    }

    private static int SumOnOpPlayer(UnitData unit, ExpireActionType type, Func<UnitConstCard.ExpireAction, int> manaPerStar)
    {
        var mana = 0;
        foreach (var action in unit.UnitConstCard?.ExpireActions ?? [])
        {
            if (action.ExpireActionOpPlayer && action.ExpireActionType == type)
                mana += manaPerStar(action) * unit.Star;
        }

        return mana;
    }

    private static bool HasExpireAction(UnitData unit, ExpireActionType type) =>
        unit.UnitConstCard?.ExpireActions.Exists(action => action.ExpireActionType == type) ?? false;
}
