namespace Vorn.Tiel.Host.Tests.Constants;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;

/// <summary>What the game's tables say must be something that a battle can be made of.</summary>
public sealed class ContentTests : IDisposable
{
    private readonly List<string> faults = [];

    public void Dispose() => Assert.True(faults.Count == 0, string.Join("\n", faults));

    [Theory]
    [InlineData(GameMode.pvp_random)]
    [InlineData(GameMode.inf_random)]
    [InlineData(GameMode.inf_hard_random)]
    [InlineData(GameMode.raid_random_01)]
    [InlineData(GameMode.racetrack_random)]
    [InlineData(GameMode.push_random)]
    public void Every_mob_has_hit_points_in_every_wave(GameMode mode)
    {
        foreach (var mob in Tables.Mob)
        {
            foreach (int wave in Enumerable.Range(1, 100))
                Expect($"mob {mob.id_mob}, wave {wave}", () => ConstMob.GetData(mode, mob.id_mob, wave, 1) is { Hp: > 0, BodyRadius: > 0 });
        }
    }

    [Fact]
    public void Every_wave_set_goes_on_for_ever_with_mobs_that_exist()
    {
        foreach (var set in Tables.WaveSet.GroupBy(row => row.id_wave_set))
        {
            int wavePerRound = set.Count(row => row.infinity == 1);
            foreach (int wave in Enumerable.Range(1, 100))
                Expect($"wave set {set.Key}, wave {wave}", () => IsPlayable(ConstWave.GetData(set.Key, wave, wavePerRound)));
        }
    }

    [Fact]
    public void Every_band_has_a_boss_in_every_round()
    {
        foreach (var band in Tables.Band)
        {
            foreach (int round in Enumerable.Range(1, 10))
            {
                Expect($"band {band.id_band}, round {round}", () => ConstTableHelper.GetListIdBoss(band.id_band, round).Count > 0);
                Expect($"band {band.id_band}, co-op round {round}", () => ConstTableHelper.GetListIdBossInf(band.id_band, round).Count > 0);
            }
        }
    }

    [Fact]
    public void Every_raid_has_its_boss_and_waves()
    {
        foreach (var row in Tables.Raid)
        {
            var raid = ConstRaid.GetData(row.id_raid);
            Expect(
                $"boss of raid {row.id_raid}",
                () => ConstMob.GetData(GameMode.raid_random_01, raid.IdMob, 1, 1).Boss is ConstMob.RaidBossParam
            );
            foreach (int set in (int[])[raid.IdWaveSet1, raid.IdWaveSet2, raid.IdWaveSet3])
                Expect($"wave set {set} of raid {row.id_raid}", () => IsPlayable(ConstWave.GetData(set, 1, 5)));
        }
    }

    [Fact]
    public void Every_item_and_every_rune_does_something()
    {
        foreach (var row in Tables.Usable)
            Expect($"item {row.id_usable}", () => ConstUsable.GetData(row.id_usable).UsableType != 0);

        foreach (var row in Tables.Rune)
            Expect($"rune {row.id_rune}", () => ConstRune.Get(row.id_rune, 1) is { IdCard: > 0, Value: > 0 });
    }

    [Fact]
    public void What_the_global_constants_name_exists()
    {
        foreach (int card in (int[])[ConstCommon.blank_id_card, ConstCommon.blank_id_tower, .. ConstCommon.rule_static_card_ids])
            Expect($"card {card}", () => Tables.Card[card].id_card == card);

        foreach (int mob in ConstCommon.array_move_immune_mob_id)
            Expect($"mob {mob}", () => Tables.Mob[mob].id_mob == mob);

        int[] projectiles =
        [
            ConstCommon.on_mob_die_spawn_projectile,
            ConstCommon.purple_heart_king_throw_proj,
            ConstCommon.purple_heart_queen_throw_proj,
        ];
        foreach (int projectile in projectiles)
            Expect($"projectile {projectile}", () => Tables.Proj[projectile].spd > 0);

        Expect("first item of the race track", () => ConstUsable.GetData(ConstCommon.racetrack_item_default).MaxStack > 0);
    }

    private static bool IsPlayable(ConstWave wave) =>
        wave.TimeTotal > 0
        && wave.Mobs.All(mob => mob.Tick >= 0 && mob.Tick < wave.TimeTotal && Tables.Mob.GetValue(mob.IdMob, false) is not null);

    /// <summary>Collects all faults of a test, so that one run shows them all.</summary>
    private void Expect(string what, Func<bool> isSound)
    {
        try
        {
            if (!isSound())
                faults.Add(what);
        }
        catch (Exception exception)
        {
            faults.Add($"{what}: {exception.Message}");
        }
    }
}
