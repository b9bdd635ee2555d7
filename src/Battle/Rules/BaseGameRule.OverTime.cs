namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>In some modes units can't stay: they turn into cards with ever fewer stars, or a bomb ends them.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>From the bomb's last tick to the unit's end. Clients that run ahead must hear of it before.</summary>
    private const int BombDelay = 200;

    private void OnUnitStarDownOverTime(int idUser, UnitData unit)
    {
        var player = GetPlayer(idUser) ?? throw new LogicException("플레이어 확인 불가", -75039);
        if (TryToUnitStarDownOverTime(player, unit, LeaveDelay))
            UnitExpireActionOnDecreaseStar(player, unit, CurrentTick + LeaveDelay, GetLostStars(unit));
    }

    /// <summary>Another card of the deck follows with a star less; after the last star, none.</summary>
    private bool TryToUnitStarDownOverTime(PlayerData player, UnitData unit, int expireDelay)
    {
        if (!GameRuleHelper.CanAddOrRemoveStar(unit, CurrentTick))
            return false;

        unit.BeginChange();
        var leaveTick = CurrentTick + expireDelay;
        var star = unit.Star - 1;
        unit.Retire(leaveTick);
        unit.SetReason(UnitStateReason.StarDownOverTime);
        if (star > 0)
        {
            SetNewCard(player, unit, GetRandomCardExcept(player, star, unit.IdCard, HostRandom, unit.Usn), star, leaveTick + ReturnDelay);
            unit.Carry(unit, UnitTraits.Identity | UnitTraits.StrigoyStars);
        }

        unit.OnChangeSyncData();
        return true;
    }

    private void OnUnitDeathOverTime(int idUser, UnitData unit)
    {
        if (!GameRuleHelper.CanKillUnit(unit, CurrentTick))
            return;

        var player = GetPlayer(idUser) ?? throw new LogicException("플레이어 확인 불가", -75054);
        var record = unit.BeginChange();
        var leaveTick = CurrentTick + BombDelay;
        record.InactiveTick = Math.Min(record.InactiveTick, leaveTick);
        unit.Retire(leaveTick);
        unit.SetReason(UnitStateReason.DeathOverTime);
        unit.OnChangeSyncData();
        UnitExpireActionOnDecreaseStar(player, unit, CurrentTick + LeaveDelay, GetLostStars(unit));
    }
}
