namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Mana that comes and goes with what happens to units.</summary>
public abstract partial class BaseGameRule
{
    private const int ManaOnLuckyCombine = 100;

    /// <summary>Between the effects of two masteries, so that both are seen.</summary>
    private const int MasteryEffectDelay = 300;

    /// <summary>Masteries pay for combinations.</summary>
    public void OnCombine(PlayerData player, UnitData tgtUnit)
    {
        // No unit may follow, if it gave its only star away.
        var effectTick = Math.Max(tgtUnit.NextActiveTick, CurrentTick + LeaveDelay);
        if (player.MasterySummary.TryGetValue(MasteryBuffKey.add_n_mana_on_combine, out var mana))
        {
            Pay(MasteryBuffKey.add_n_mana_on_combine, mana);
            effectTick += MasteryEffectDelay;
        }

        if (player.MasterySummary.TryGetValue(MasteryBuffKey.rate_add_mana_on_combine, out var rate) && HostRandom.Next(0, 10000) < rate)
            Pay(MasteryBuffKey.rate_add_mana_on_combine, ManaOnLuckyCombine);

        void Pay(MasteryBuffKey key, int paid)
        {
            GainMana(player, paid);
            GameData.PushSchedule(effectTick, tgtUnit.Usn, ScheduleType.Unit, new ScheduleMasteryVfx { BuffKey = (int)key, Arg1 = paid });
        }
    }

    /// <summary>Mana never falls below 0. What is lost or given this way counts in no record.</summary>
    protected static void ChangeMana(PlayerData player, int change)
    {
        var world = player.World.GetSyncData();
        world.Mana = Math.Max(0, world.Mana + change);
    }

    /// <summary>Dispelling may pay mana, or cost some.</summary>
    protected virtual void OnUnitDispelled(int idUser, UnitData unit, ConstProjectile constProj, bool fromOpponent) =>
        GainManaOnDispell(GetPlayer(idUser), constProj);

    protected void GainManaOnDispell(PlayerData? player, ConstProjectile constProj)
    {
        if (player == null)
            return;

        ChangeMana(player, constProj.GainManaOnDispell);
        RecordManager.Get(player.IdUser).mana_total += Math.Max(0, constProj.GainManaOnDispell);
    }

    private void OnManaModifiedEvent(int idUser, int mana) => ChangeMana(GetPlayer(idUser)!, mana);

    /// <summary>An enhancement that can't be paid any more ends.</summary>
    private void OnCardEnhancementManaCheck(int idUser, CardEnhancementData cardEnhancement)
    {
        var player = GetPlayer(idUser)!;
        var cost = cardEnhancement.GetPerSecManaCost(CurrentTick);
        if (player.World.Mana < cost)
        {
            player.World.Board.EndCardEnhancement(CurrentTick, cardEnhancement.ConstCard);
            return;
        }

        ChangeMana(player, -cost);
        RecordManager.Get(idUser).mana_use += cost;
    }
}
