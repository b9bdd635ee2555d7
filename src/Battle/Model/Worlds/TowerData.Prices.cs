namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;

/// <summary>What the skill costs. The host asks for it, and views foresee it.</summary>
public sealed partial class TowerData
{
    /// <summary>What the skill costs now.</summary>
    public int NextTowerSkillCost => GetSkillCost(data.NextTowerSkillCost, data.NextTowerSkillCostDiscount, data.NextTowerSkillCostRate);

    /// <summary>What the skill will cost once it has been paid for.</summary>
    public int TowerSkillCostAfterNext => GetSkillCost(GetRaisedCost(), 0, 0);

    /// <summary>On the host: every skill that was paid for makes the next one dearer, and uses up what changed its price.</summary>
    public void RaiseSkillCost()
    {
        data.NextTowerSkillCost = GetRaisedCost();
        data.NextTowerSkillCostDiscount = 0;
        data.NextTowerSkillCostRate = 0;
    }

    private int GetSkillCost(int stored, int discount, int rate)
    {
        if (ConstCard is { TowerSkill.FreeManaCost: true })
            return 0;

        var cost = (10000L - DiscountSkillCost) * stored / 10000 - discount;
        return (int)Math.Max(0, cost * (rate + 10000) / 10000);
    }

    private int GetRaisedCost()
    {
        // The first skill may be free, or all of them. One that discounts made free has had its price.
        if (data.NextTowerSkillCost == 0 || ConstCard is { TowerSkill.FreeManaCost: true })
            return ConstCommon.mana_skill_base;

        var (type, param) = ConstCard is { TowerSkill: var skill }
            ? (skill.TowerSkillIncType, skill.TowerSkillIncParam)
            : (TowerSkillCostIncType.Rate, ConstCommon.mana_skill_increase_rate);
        return type == TowerSkillCostIncType.Add ? data.NextTowerSkillCost + param : (int)((long)data.NextTowerSkillCost * param / 10000);
    }
}
