namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.Enum;

/// <summary>What a unit gathers or loses with time.</summary>
public sealed partial class UnitData
{
    /// <summary>A bomb's victim is doomed this much before it goes.</summary>
    private const int DeathNoticeTick = 200;

    /// <summary>The unit may hold no more tokens than its card allows.</summary>
    public void SetToken(int token)
    {
        if (ConstCard is { TokenMax: not 0 } card)
            token = Math.Min(token, card.TokenMax);
        if (token == Token)
            return;

        OnTokenChanged?.Invoke(this, Token, token);
        Token = token;
    }

    private void UpdateGrowUp(int tick)
    {
        if (LastGrowUpTick >= tick || GrowUpTime <= 0)
            return;

        if (!HasBuffType(BuffType.Freeze))
        {
            GrowUpTime -= GetGrowUpElapsed(tick - LastGrowUpTick);
            if (GrowUpTime <= GrowUpFixedTime)
                FixGrowUp(tick);
        }

        LastGrowUpTick = tick;
    }

    /// <summary>A slowed unit grows up faster.</summary>
    private int GetGrowUpElapsed(int elapsed)
    {
        if (UnitConstCard is not { SummonActionType: SummonActionType.GrowUpUnit } || GrowUpTime <= GrowUpFixedTime)
            return elapsed;

        for (var i = 0; i < buffSummary.Count; i++)
        {
            if (StateLocalData.FromBuffKey(buffSummary.KeyAt(i)).BuffType == BuffType.DebuffSlow)
                elapsed = (int)(elapsed * (1 + Math.Min(buffSummary.ValueAt(i), 9999) / 10000.0));
        }

        return elapsed;
    }

    private void FixGrowUp(int tick)
    {
        // Its end is fixed already, or something else takes the unit away before.
        if (ExpireTick != 0)
            return;

        // Steps end on full hundreds, and so must the change.
        var changeTick = tick + GrowUpTime - GrowUpTime % GameData.StepTick;
        if (NextActiveTick == 0)
        {
            if (NextIdCard != 0)
            {
                NextActiveTick = changeTick + NextActiveDelay;
                Upper.ReportGrowUpGuarantee(this, true);
            }

            if (UnitConstCard is { SummonActionType: SummonActionType.SuperCopyDecay })
            {
                NextActiveTick = -1;
                Upper.ReportGrowUpGuarantee(this, false);
            }
        }

        ExpireTick = changeTick;
        if (NextIdCard == 0)
            SaveLocalDataToSyncData();
    }

    /// <summary>In some modes units lose a star, or die, after a time. Clients must hear of a death before it comes.</summary>
    private void CheckOverTime(int tick)
    {
        if (StarDownOverTimeTick > 0 && shared.StarDownOverTime > 0 && shared.StarDownOverTime < tick - StarDownOverTimeTick)
        {
            Upper.ReportStarDownOverTime(this);
            StarDownOverTimeTick = 0;
        }

        if (DeathOverTimeTick > 0 && shared.DeathOverTime > 0 && shared.DeathOverTime - DeathNoticeTick < tick - DeathOverTimeTick)
        {
            Upper.ReportDeathOverTime(this);
            DeathOverTimeTick = 0;
        }
    }
}
