namespace Vorn.Tiel.Host.GameRule;

using System.Numerics;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Two players side by side, whose roads are one for a stretch: there each may hit the partner's mobs, and the stronger of both
/// roads' effects counts.
/// </summary>
public abstract class PartnerGameRule : MultiGameRule
{
    /// <param name="data">The battle.</param>
    /// <param name="hostRandom">Only for the host.</param>
    /// <param name="missingPlayerCode">What a battle without two players fails with.</param>
    /// <param name="jointDistance">Where the roads join.</param>
    /// <param name="prevJoint">They share the part before the joint, not the one after it.</param>
    protected PartnerGameRule(GameData data, ManagedRandom? hostRandom, int missingPlayerCode, int jointDistance, bool prevJoint)
        : base(data, hostRandom, missingPlayerCode)
    {
        Join(Player1.World.Road, Player2.World.Road);
        Join(Player2.World.Road, Player1.World.Road);

        void Join(RoadData road, RoadData partner)
        {
            road.JointDistance = jointDistance;
            road.PrevJoint = prevJoint;
            road.Partner = partner;
        }
    }

    /// <summary>Both players look at one road from its two sides.</summary>
    public override Vector2 ToOpponentPos(Vector2 pos) => new(pos.X, -pos.Y);

    public override int CellCountToOpBoard() => 0;

    protected override MobData? FindMob(WorldData world, int snMob) =>
        base.FindMob(world, snMob) ?? GetOpPlayer(world.Upper.IdUser)!.World.Road.GetMobs(snMob);

    protected override void DoOnNewWave(int newWave, int newWaveStartTick)
    {
        base.DoOnNewWave(newWave, newWaveStartTick);
        if (!HostMode)
            return;

        GenerateWaveMob(newWave, newWaveStartTick, WavePerRound);
        foreach (var player in GameData.GetPlayerEnumerable())
            player.World.Road.OnChangeMobsSyncData();
    }

    /// <summary>On the host: puts the mobs of a wave on the roads.</summary>
    protected abstract void GenerateWaveMob(int newWave, int waveStartTick, int wavePerRound);

    /// <summary>The partner's rune makes a player's mobs weaker.</summary>
    protected override long GetMobHpFromRune(PlayerData player, long hp)
    {
        var partner = GetOpPlayer(player.IdUser)!;
        return partner.CardRunes.GetRuneValue(null, partner.World.Tower.IdTower, RuneBuffKey.rune_mob_hp_up, out var bp)
            ? hp * (10000 - bp) / 10000
            : hp;
    }

    /// <summary>Both players earn the mana for a mob.</summary>
    protected override void OnMobDie(int idUser, MobData mob, bool critical, TeamType attackerTeam, int wavePerRound, int atkUsn)
    {
        base.OnMobDie(idUser, mob, critical, attackerTeam, wavePerRound, atkUsn);
        GainMana(GetOpPlayer(idUser)!, GetManaOnMobDied(mob, GameData.Wave));
    }
}
