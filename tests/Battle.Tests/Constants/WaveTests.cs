namespace Vorn.Tiel.Host.Tests.Constants;

using System.Linq;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Exception;

public sealed class WaveTests : OwnTables
{
    [Fact]
    public void Mobs_of_all_groups_spread_over_the_spawn_time()
    {
        Map.wave_set.Insert(
            new()
            {
                id_wave_set = 1,
                wave = 1,
                boss = 1,
                time_total = 15,
                time_spawn = 10,
                id_mob_01 = 7,
                cnt_01 = 4,
                delay_01 = 1000,
                id_mob_02 = 9,
                cnt_02 = 1,
                delay_02 = 500,
                id_mob_03 = 5,
                cnt_03 = 1,
                delay_03 = 1000,
                cnt_04 = 3,
            }
        );
        Use();

        var wave = ConstWave.GetData(1, 1, 10);
        Assert.Equal((true, 15000, 10000), (wave.Boss, wave.TimeTotal, wave.TimeSpawn));
        Assert.Equal([(500, 9), (1000, 7), (1000, 5), (3250, 7), (5500, 7), (7750, 7)], wave.Mobs);
    }

    [Theory]
    [InlineData(16, 6)]
    [InlineData(27, 7)]
    [InlineData(21, null)] // leads back to wave 1, which doesn't repeat
    [InlineData(0, null)]
    [InlineData(-5, null)]
    public void Waves_without_a_row_repeat_one_that_may_repeat(int wave, int? servedBy)
    {
        foreach (var row in Enumerable.Range(1, 10))
            Map.wave_set.Insert(
                new()
                {
                    id_wave_set = 1,
                    wave = row,
                    time_total = row,
                    infinity = row > 5 ? 1 : 0,
                }
            );
        Use();

        if (servedBy is null)
            Assert.Equal(-75051, Assert.Throws<GameTableException>(() => ConstWave.GetData(1, wave, 10)).Code);
        else
            Assert.Equal(servedBy * 1000, ConstWave.GetData(1, wave, 10).TimeTotal);
    }
}
