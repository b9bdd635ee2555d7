namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>A boss throws a purple heart into a unit: they become one card of their average star. On an empty cell the heart stays.</summary>
internal static class PurpleHeartThrow
{
    private const int PurpleHeartDelay = 300;

    /// <summary>On the host, when it arrives. A failure here must not end the battle: the boss comes again.</summary>
    /// <param name="rule">The host's.</param>
    /// <param name="player">Whose unit it is.</param>
    /// <param name="unit">The unit.</param>
    /// <param name="srcIdCard">The card that is thrown.</param>
    /// <param name="srcStar">Its stars.</param>
    /// <param name="retry">Whether to try once more if the unit is just changing.</param>
    public static void OnPurpleHeartKingCombine(BaseGameRule rule, PlayerData player, UnitData unit, int srcIdCard, int srcStar, bool retry)
    {
        var before = (unit.IdCard, unit.Star, IsActive: unit.IsActive());
        try
        {
            Hit(rule, player, unit, srcIdCard, srcStar, retry);
        }
        catch (Exception e)
        {
            HostLogger.Log(
                LogLevel.Error,
                $"[{rule.CurrentTick}] OnPurpleHearKingCombineError - battleId : {rule.GameData.IdBattle}\n"
                    + $"player Info:({player.IdUser}, {rule.GetOpPlayer(player.IdUser)?.IdUser})\n"
                    + $"card Change Info : {before} => ({unit.IdCard}, {unit.Star}), Retry : {retry}\n{e}"
            );
        }
    }

    private static void Hit(BaseGameRule rule, PlayerData player, UnitData unit, int srcIdCard, int srcStar, bool retry)
    {
        if (unit.IsEmpty())
        {
            var activeTick = rule.CurrentTick + PurpleHeartDelay + UnitData.NextActiveDelay;
            rule.SummonCardByCard(player, unit.CellIndex, srcIdCard, srcStar, activeTick, 0);
        }
        else if (GameRuleHelper.CanPurpleHeartKingCombine(unit, rule.CurrentTick))
        {
            Combine(rule, player, unit, srcStar);
        }
        else if (retry)
        {
            var changeTick = unit.HasNext() ? unit.NextActiveTick : unit.ExpireTick;
            rule.PushSchedule(
                changeTick + GameData.StepTick,
                new SchedulePurpleHeartKingCombineRetry
                {
                    Player = player,
                    Unit = unit,
                    SrcIdCard = srcIdCard,
                    SrcStar = srcStar,
                }
            );
        }
    }

    private static void Combine(BaseGameRule rule, PlayerData player, UnitData unit, int srcStar)
    {
        var star = (srcStar + unit.Star + 1) / 2;
        var leaveTick = rule.CurrentTick + PurpleHeartDelay;
        unit.BeginChange();
        unit.Leave(leaveTick);
        var idCard = rule.GetRandomCard(player, star, rule.GetHostRandom(), unit.Usn);
        rule.SetNewCard(player, unit, idCard, star, leaveTick + UnitData.NextActiveDelay);
        unit.Carry(unit, UnitTraits.StrigoyStars);
        unit.SetReason(UnitStateReason.PurpleHeartKingCombine);
        unit.OnChangeSyncData();
        rule.RunCombineAction(player, null, unit);
        rule.OnCombine(player, unit);
        rule.UnitExpireActionOnCombine(player, null, unit, unit.ExpireTick);
    }
}

/// <summary>The unit that was hit should have changed by now.</summary>
internal sealed class SchedulePurpleHeartKingCombineRetry : IGameRuleSchedule
{
    public required PlayerData Player { get; init; }
    public required UnitData Unit { get; init; }
    public required int SrcIdCard { get; init; }
    public required int SrcStar { get; init; }

    public void DoOnSchedule(BaseGameRule rule) => PurpleHeartThrow.OnPurpleHeartKingCombine(rule, Player, Unit, SrcIdCard, SrcStar, false);
}
