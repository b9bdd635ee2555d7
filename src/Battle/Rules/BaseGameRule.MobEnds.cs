namespace Vorn.Tiel.Host.GameRule;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;

/// <summary>Mobs that reach the tower, and mobs that die: what they cost, leave behind and bring in.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>A mob strikes the tower.</summary>
    protected virtual void OnMobAttack(int idUser, MobData mob)
    {
        var player = GameData.GetPlayer(idUser) ?? throw new LogicException("Player 를 찾을 수 없음", -75056);
        HitTower(player, mob.ConstMob.AtkDamage);
    }

    /// <summary>On the host. A tower that has only just come back can't be hurt.</summary>
    internal void HitTower(PlayerData player, int damage)
    {
        var tower = player.World.Tower.GetSyncData();
        if (tower.ImmuneTick >= CurrentTick)
            return;

        var oldHp = tower.Hp;
        tower.Hp -= damage;
        OnTowerAttacked(player, oldHp, tower.Hp);
    }

    /// <summary>What a kill brings the player whose road it was. Views show it.</summary>
    public virtual int GetManaOnMobDied(MobData mob, int wave) => mob.RewardMana * GameData.MobKillManaRate;

    /// <param name="idUser">Whose road it was.</param>
    /// <param name="mob">The mob.</param>
    /// <param name="critical">By a critical hit.</param>
    /// <param name="attackerTeam">Who gets the credit.</param>
    /// <param name="wavePerRound">For modes in which rounds matter.</param>
    /// <param name="atkUsn">Serial of the unit that did it.</param>
    protected virtual void OnMobDie(int idUser, MobData mob, bool critical, TeamType attackerTeam, int wavePerRound, int atkUsn)
    {
        var player = GameData.GetPlayer(idUser) ?? throw new LogicException("Player 를 찾을 수 없음", -75044);
        GainMana(player, GetManaOnMobDied(mob, GameData.Wave));
        if (mob.ConstMob is { SpawnMobId: not 0, SpawnMobCnt: > 0 } constMob)
            SpawnConsequenceSpawnMob(
                player,
                mob,
                ConstCommon.on_mob_die_spawn_delay,
                constMob.SpawnMobId,
                ConstCommon.on_mob_die_spawn_pos_var,
                constMob.SpawnMobCnt
            );

        var killer = GameData.GetPlayer(attackerTeam);
        var record = RecordManager.Get((killer ?? player).IdUser);
        if (mob.ConstMob.MobType == MobType.Boss)
            record.kill_mob_boss++;
        else
            record.kill_mob++;

        if (killer == null)
            return;

        if (critical)
            GainMana(killer, killer.GetMasteryPoint(MasteryBuffKey.add_mana_on_kill_by_critical));
        MarkedCells.ChargeTower(killer, atkUsn);
    }
}
