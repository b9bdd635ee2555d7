namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Stars won and lost. A unit leaves its cell for a moment and returns with its new stars.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>From the decision to the moment when the unit leaves, for players without delay.</summary>
    internal const int LeaveDelay = 300;

    /// <summary>From its leaving to its return with other stars.</summary>
    private const int ReturnDelay = 100;

    /// <summary>Takes stars from a unit; the last one kills it.</summary>
    /// <param name="unit">The unit.</param>
    /// <param name="expireDelay">When it leaves.</param>
    /// <param name="star">How many; 0 counts as one.</param>
    /// <param name="reason">What the clients show; none for an ordinary loss.</param>
    /// <returns>False if nothing may change the unit now.</returns>
    public bool TryToUnitStarDown(UnitData unit, int expireDelay, int star, UnitStateReason reason)
    {
        if (unit.IdCard == 0 || !GameRuleHelper.CanAddOrRemoveStar(unit, CurrentTick))
            return false;

        unit.BeginChange();
        var leaveTick = CurrentTick + expireDelay;
        var nextStar = unit.Star - Math.Max(1, star);
        if (reason == UnitStateReason.None)
            reason = star < 2 ? UnitStateReason.RemoveStar : UnitStateReason.RemoveStarX2;
        unit.SetReason(reason);
        if (nextStar <= 0)
        {
            unit.Retire(leaveTick);
        }
        else
        {
            unit.Leave(leaveTick);
            unit.SetNext(unit.IdCard, nextStar, leaveTick + ReturnDelay);
            unit.Carry(unit, UnitTraits.Same);
        }

        unit.OnChangeSyncData();
        return true;
    }

    /// <param name="idUser">Whose unit it is.</param>
    /// <param name="unit">The unit.</param>
    /// <param name="x2Bp">Chance that one star becomes two.</param>
    /// <param name="star">How many; 0 counts as one.</param>
    /// <param name="stateReason">What the clients show; none for an ordinary gain.</param>
    /// <param name="stateReasonArg">Goes with the reason.</param>
    private void OnAddStar(int idUser, UnitData unit, int x2Bp, int star, UnitStateReason stateReason, int stateReasonArg)
    {
        if (unit.IdCard == 0 || unit.Star >= UnitData.MaxStar || !GameRuleHelper.CanAddOrRemoveStar(unit, CurrentTick))
            return;

        var added = Math.Max(1, star);
        if (added == 1 && x2Bp > 0 && HostRandom.Next(0, 10000) < x2Bp)
            added = 2;
        if (stateReason == UnitStateReason.None)
            stateReason = added == 1 ? UnitStateReason.AddStar : UnitStateReason.AddStarX2;
        AddStars(GetPlayer(idUser)!, unit, added, stateReason, stateReasonArg);
    }

    private void AddStars(PlayerData player, UnitData unit, int star, UnitStateReason reason, int reasonArg)
    {
        var leaveTick = CurrentTick + PlayerCustomDelay(player, LeaveDelay);
        unit.BeginChange();
        unit.SetReason(reason, reasonArg);
        unit.Leave(leaveTick);
        unit.SetNext(unit.IdCard, Math.Min(UnitData.MaxStar, unit.Star + star), leaveTick + ReturnDelay);
        unit.Carry(unit, UnitTraits.Same);
        unit.OnChangeSyncData();
    }

    /// <summary>A unit may withstand an attacker of lower level.</summary>
    private void OnRemoveStar(int idUser, UnitData unit, int attackCardLv, int failBp, int star)
    {
        var ahead = unit.Lv - attackCardLv;
        if (attackCardLv > 0 && ahead > 0 && HostRandom.Next(0, 10000) < ahead * failBp)
        {
            SendMessage(new EventFailedRemoveStar { IdUser = idUser, CellIndex = unit.CellIndex });
            return;
        }

        LoseStars(GetPlayer(idUser)!, unit, star, UnitStateReason.None);
    }

    /// <summary>Stars that wander between units. Clients only use up the shield, as the host does.</summary>
    private void OnUnitStarChange(int idUser, UnitData unit, int incStarCnt)
    {
        if (incStarCnt > 0)
        {
            if (HostMode)
                OnAddStar(idUser, unit, 0, incStarCnt, UnitStateReason.IncreaseStarAria, 0);
        }
        else if (unit.CheckShieldForAriaChangeStar(-incStarCnt) && HostMode)
        {
            LoseStars(GetPlayer(idUser)!, unit, -incStarCnt, UnitStateReason.DecreaseStarAria);
        }
    }

    private void LoseStars(PlayerData player, UnitData unit, int star, UnitStateReason reason)
    {
        var delay = PlayerCustomDelay(player, LeaveDelay);
        if (TryToUnitStarDown(unit, delay, star, reason))
            UnitExpireActionOnDecreaseStar(player, unit, CurrentTick + delay, GetLostStars(unit));
    }

    /// <summary>The stars that a planned change takes away.</summary>
    private static int GetLostStars(UnitData unit) => unit.Star - unit.NextStar;
}
