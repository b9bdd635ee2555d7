namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// Which unit gets which controllers beside those that all have: its card's rules say so, never its number, so that a new row of the
/// tables is shown right at once. Write a controller, then add its line here.
/// </summary>
internal static class CardControllers
{
    private static readonly Line[] Lines =
    [
        // what the unit becomes
        new(c => c.SummonActionType == SummonActionType.None, _ => new QuirinusController()),
        new(
            c => c is { SummonActionType: SummonActionType.GrowUpUnit, GrowUpType: not GrowUpType.SameStarStone },
            _ => new GrowUpController()
        ),
        new(c => c.SummonActionType is SummonActionType.Decay or SummonActionType.SuperCopyDecay, _ => new PresenterController()),
        new(c => c.FullStarAction.ActionType == FullStarActionType.AttackOpTowerAndExpire, _ => new FironController()),
        new(c => c.ExpireActionType == ExpireActionType.IncreaseMana, _ => new ThisBeController { IncreaseManaVfxId = "Reward_Mana_Mob" }),
        new(c => c.ExpireActionType == ExpireActionType.ManaBurn, _ => new DorozBoxController { ManaBurnVfxId = "Death_Explosion" }),
        // what the board around it does
        new(
            c => c.UnitBuffType == UnitBuffType.ConnectedGroupDmgBuff,
            parts => new UnitConnectionController
            {
                ConnectionNodes = [new(2, parts.Badge(Icons.Flame, 34)), new(5, parts.Badge(Icons.Flame, 52))],
            }
        ),
        new(c => c.UnitBuffType == UnitBuffType.SameStarCountDmgBuff, _ => new UnitSameStarController { CheckGigacosmimRivalCnt = true }),
        new(c => c.UnitBuffType == UnitBuffType.SameIdSameStarCountDmgBuff, _ => new UnitSameStarController { CheckSameId = true }),
        new(c => c.UnitBuffType == UnitBuffType.SpeedChangeBySameCardConnect, _ => new PantheonController()),
        new(
            c => c.UnitBuffType == UnitBuffType.SpeedChangeBySameCardConnectWithRune,
            parts => Sides(new PtahController(), parts, Theme.Good)
        ),
        new(c => c.UnitBuffType == UnitBuffType.ChainBuffReceiver, parts => new YamiController { BuffVfx = parts.Badge(Icons.Flame) }),
        new(
            c => c is { EnchantInfos.Count: > 0, EnchantApplyType: EnchantApplyType.NearCell },
            parts => Sides(new MarsController(), parts, Theme.Go)
        ),
        new(c => c.EnchantProjOp, _ => new SytryController()),
        // what it gathers
        new(c => c is { TokenMax: > 0, UpdateToken: > 0 }, _ => new IsoldeController()),
        new(
            c => c is { TokenMax: > 0, UpdateToken: 0 },
            parts => new TokenController { VfxIdTokenChange = "Token_Inc", MaxTokenVfx = parts.Badge(Icons.Crown) }
        ),
        new(
            c => c.SnAttackCount01 > 0,
            parts => new WereWolfController
            {
                PowerFx = [parts.Badge(Icons.Flame, 30), parts.Badge(Icons.Flame, 42), parts.Badge(Icons.Flame, 54)],
            }
        ),
        new(
            c => c.DamageUpByTimeType != DamageUpByTimeType.None,
            _ => new UnitFieldDisplayController(UnitFieldDisplayController.FieldType.DamageByTime)
        ),
        new(
            c => c.RoadBuffActionType != RoadBuffActionType.None,
            _ => new UnitFieldDisplayController(UnitFieldDisplayController.FieldType.RoadBuffValue)
        ),
        new(
            c => c.UnitBuffType == UnitBuffType.BoardBuffModifier,
            _ => new UnitFieldDisplayController(UnitFieldDisplayController.FieldType.BoardBuff)
        ),
        // what it does
        new(c => c.CombineAction.CombineActionType == CombineActionType.TowerSkillCoolTimeReduce, _ => new SkillCoolTimeReduceController()),
        new(c => c.CombineAction.CombineActionType == CombineActionType.TowerSkillCostDiscount, _ => new SkillCostDiscountController()),
    ];

    /// <summary>The controllers of a card, in the order in which they are to run.</summary>
    public static IEnumerable<Component> Make(int cardId, UnitParts parts)
    {
        if (ConstCard.GetData(RuleType.Pvp, cardId, ConstCard.DefaultLv) is not { } card)
            yield break;

        foreach (var line in Lines)
            if (line.When(card))
                yield return line.Make(parts);
    }

    private static T Sides<T>(T controller, UnitParts parts, Hue hue)
        where T : SideController
    {
        controller.Front = parts.Side(CellConnectDir.Front, hue);
        controller.Back = parts.Side(CellConnectDir.Back, hue);
        controller.Left = parts.Side(CellConnectDir.Left, hue);
        controller.Right = parts.Side(CellConnectDir.Right, hue);
        return controller;
    }

    private sealed record Line(Func<ConstCard, bool> When, Func<UnitParts, Component> Make);
}
