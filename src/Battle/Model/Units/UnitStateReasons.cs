namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;

/// <summary>What the reasons of changes mean for a unit and for what lasts on it. Each new reason finds its place here.</summary>
public static class UnitStateReasons
{
    /// <summary>Two units trade places.</summary>
    public static bool IsSwitch(this UnitStateReason reason) =>
        reason is UnitStateReason.SwitchSrc or UnitStateReason.SwitchTgt or UnitStateReason.SwitchTgtSemele;

    /// <summary>The unit is the one that stood there before, with other stars.</summary>
    public static bool IsStarChange(this UnitStateReason reason) =>
        reason
            is UnitStateReason.IncreaseStarTgt
                or UnitStateReason.IncreaseStarX2Tgt
                or UnitStateReason.AddStar
                or UnitStateReason.AddStarX2
                or UnitStateReason.RemoveStar
                or UnitStateReason.RemoveStarX2
                or UnitStateReason.ReplaceGrowUpTo2XUp
                or UnitStateReason.StarUpOnCell
                or UnitStateReason.IncreaseStarTeddyTgtX1
                or UnitStateReason.IncreaseStarTeddyTgtX2
                or UnitStateReason.DecreaseStarTeddyTgtX1
                or UnitStateReason.DecreaseStarTeddyTgtX2
                or UnitStateReason.IncreaseStarAria
                or UnitStateReason.DecreaseStarAria;

    /// <summary>A unit has become another one, by itself or by others.</summary>
    /// <param name="reason">Why it came.</param>
    /// <param name="isOtherCard">What grew up may also be the same card as before.</param>
    public static bool IsTransformation(this UnitStateReason reason, bool isOtherCard) =>
        reason
            is UnitStateReason.Transform
                or UnitStateReason.Decay
                or UnitStateReason.StarDownOverTime
                or UnitStateReason.CopySrc
                or UnitStateReason.SuperCopySrc
        || reason == UnitStateReason.GrowUp && isOtherCard;

    /// <summary>The card was there before, so that its arrival sets nothing off.</summary>
    internal static bool FilterActivateAction(this UnitStateReason reason) =>
        reason
            is not (
                UnitStateReason.None
                or UnitStateReason.Summon
                or UnitStateReason.CombineTgt
                or UnitStateReason.CopySrc
                or UnitStateReason.SuperCopySrc
                or UnitStateReason.GrowUp
                or UnitStateReason.Transform
                or UnitStateReason.SummonByCard
                or UnitStateReason.PurpleHeartKingCombine
                or UnitStateReason.Decay
                or UnitStateReason.DeathOverTime
                or UnitStateReason.CombineStrigoySrc
                or UnitStateReason.BelialKillUnit
                or UnitStateReason.ChangeGeguteChampToJoker
            );

    /// <summary>Whether buffs and masks go with the unit that leaves, and don't wait for the one that follows.</summary>
    internal static bool EndsWhatLasts(this UnitStateReason reason, bool hasNext)
    {
        switch (reason)
        {
            case UnitStateReason.Summon:
            case UnitStateReason.CombineSrc:
            case UnitStateReason.CombineTgt:
            case UnitStateReason.IncreaseStarSrc:
            case UnitStateReason.IncreaseStarX2Src:
            case UnitStateReason.Transform:
            case UnitStateReason.PurpleHeartKingCombine:
            case UnitStateReason.FullStarAction:
            case UnitStateReason.StarDownOverTime:
            case UnitStateReason.DeathOverTime:
            case UnitStateReason.ReplaceGrowUpToDeath:
            case UnitStateReason.CombineTamamoSrc:
            case UnitStateReason.CombineStrigoySrc:
            case UnitStateReason.ChangeStarTeddySrc:
            case UnitStateReason.ChangeGeguteChampToJoker:
                return true;
            case UnitStateReason.RemoveStar:
            case UnitStateReason.RemoveStarX2:
            case UnitStateReason.Decay:
            case UnitStateReason.KillUnit:
            case UnitStateReason.ReplaceGrowUpTo2XUp:
            case UnitStateReason.ReplaceGrowUp:
            case UnitStateReason.KeikaKillUnit:
            case UnitStateReason.BelialKillUnit:
            case UnitStateReason.DecreaseStarAria:
                return !hasNext;
            case > UnitStateReason.ChangeGeguteChampToJoker:
                throw new LogicException($"Not Implemented Yet : state_reason:{(int)reason}", -75171);
            default:
                return false;
        }
    }
}
