namespace Vorn.Tiel.Host.ConstTable;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

public static partial class ConstCommon
{
    /// <summary>Damage that earns <see cref="push_mana_per_damage_bunch"/>.</summary>
    public static int push_require_damage_to_gain_mana { get; private set; }

    /// <summary>Mana for each <see cref="push_require_damage_to_gain_mana"/> of damage.</summary>
    public static int push_mana_per_damage_bunch { get; private set; }

    /// <summary>The boss's speed by his damage measure, from 0 up without gaps.</summary>
    public static PushDpsToSpeed[] array_push_spd_cap_per_dps { get; private set; } = [];

    /// <summary>The first wall that stands on the road from the start.</summary>
    public static (int IdObstacle, int Hp, int Extra) push_obstacle_01_info { get; private set; }

    /// <summary>The second wall that stands on the road from the start.</summary>
    public static (int IdObstacle, int Hp, int Extra) push_obstacle_02_info { get; private set; }

    /// <summary>The third wall that stands on the road from the start.</summary>
    public static (int IdObstacle, int Hp, int Extra) push_obstacle_03_info { get; private set; }

    private static void DerivePush()
    {
        var mana = ToAtLeast(2, push_obtain_mana_per_dmg);
        push_require_damage_to_gain_mana = mana[0];
        push_mana_per_damage_bunch = mana[1];
        array_push_spd_cap_per_dps = ToSpeedCurve(push_spd_cap_per_dps);
        push_obstacle_01_info = ToObstacle(push_obstacle_01);
        push_obstacle_02_info = ToObstacle(push_obstacle_02);
        push_obstacle_03_info = ToObstacle(push_obstacle_03);
    }

    private static (int, int, int) ToObstacle(string text) =>
        ToAtLeast(3, text) is [int id, int hp, int extra, ..] ? (id, hp, extra) : default;

    /// <summary>The numbers that are needed; what follows them is ignored, whatever it is.</summary>
    private static int[] ToAtLeast(int count, string text)
    {
        var pieces = text.Split(';');
        return pieces.Length >= count
            ? Array.ConvertAll(pieces[..count], IntegerList.ParseNumber)
            : throw new FormatException($"Expected {count} numbers: {text}");
    }

    /// <summary>Joins points of damage measure and speed, given by turns in any order, by stretches that begin at 0.</summary>
    private static PushDpsToSpeed[] ToSpeedCurve(string text)
    {
        var pieces = text.Split(';');
        if (pieces.Length % 2 != 0)
            throw new FormatException($"Expected pairs of damage and speed: {text}");

        List<(long Dps, int Spd)> points = [(0, 0)];
        points.AddRange(
            pieces
                .Chunk(2)
                .Select(pair =>
                    (Dps: long.Parse(pair[0], NumberStyles.Integer, CultureInfo.InvariantCulture), Spd: IntegerList.ParseNumber(pair[1]))
                )
                .OrderBy(point => point.Dps)
        );
        return [.. points.Zip(points.Skip(1), (from, to) => new PushDpsToSpeed(from.Dps, to.Dps, from.Spd, to.Spd))];
    }
}
