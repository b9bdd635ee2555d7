namespace Vorn.Tiel.HostRender.Utility;

using global::System;
using global::System.Collections.Generic;
using global::System.Numerics;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Rules;

/// <summary>The battle counts in whole ticks, distances and parts of ten thousand; what is shown needs seconds, metres and shares.</summary>
/// <remarks>All of it is single precision: 0.29 s are 290 ticks, which in double precision would be 289.</remarks>
public static partial class HrUtility
{
    public static readonly int TickPerSec = 1000;

    public static int GetTickFromSeconds(float sec) => (int)(TickPerSec * sec);

    public static float GetSecondsFromTick(int tick) => tick / (float)TickPerSec;

    public static float DistanceToMeter(int distance) => distance / (float)HostRenderConst.DistancePerMeter;

    public static int MeterToDistance(float meter) => (int)(meter * HostRenderConst.DistancePerMeter);

    /// <summary>From ten thousandths to a share of 1.</summary>
    public static float BasePointToValue(int bp) => bp / 10000f;

    /// <summary>From ten thousandths to hundredths.</summary>
    public static float BasePointToPercent(int bp) => bp / 100f;

    /// <summary>From thousandths to a share of 1.</summary>
    public static float PerMilleToValue(int pm) => pm / 1000f;

    /// <summary>From hundredths to a share of 1.</summary>
    public static float PercentToValue(int percent) => percent / 100f;

    public static Vector3 IgnoreHeight(Vector3 vector) => vector with { Y = 0 };

    public static FactionType GetOpponentFaction(FactionType faction) => faction == FactionType.Ally ? FactionType.Enemy : FactionType.Ally;

    /// <summary>A number in at most five places: above them in thousands or millions, rounded down.</summary>
    public static string ToDigit5Str(long number) =>
        number switch
        {
            <= 99_999 => $"{number}",
            <= 9_999_999 => $"{number / 1000}K",
            _ => $"{number / 1_000_000}M",
        };

    /// <summary>Draws something dark while another unit is picked, or as it was.</summary>
    public static void CombineDarken(IHasVFXPlayer hasVFXPlayer, bool darken)
    {
        if (darken)
            hasVFXPlayer.VFXPlayer?.Play(HostRenderConst.CombineDarkenVFX, VFXPlayerParameter.Empty);
        else
            hasVFXPlayer.VFXPlayer?.Stop(HostRenderConst.CombineDarkenVFX);
    }

    public static bool IsInfHardMode(GameMode gameMode) =>
        gameMode is GameMode.inf_hard_random or GameMode.inf_hard_friend or GameMode.inf_hard_clan;

    /// <summary>Whether a battle of this mode is rewarded.</summary>
    public static bool IsExistReward(GameMode gameMode) => RewardedModes.Contains(gameMode);

    /// <summary>Brings a list into another order, for looks only: the battle has generators of its own.</summary>
    public static void Shuffle<T>(IList<T> list)
    {
        for (var n = list.Count; n > 1; n--)
        {
            var k = Random.Shared.Next(n);
            (list[n - 1], list[k]) = (list[k], list[n - 1]);
        }
    }
}
