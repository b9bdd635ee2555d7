namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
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
    private static readonly string[] PowerSteps = ["Power_Step_1", "Power_Step_2"];

    private static readonly Line[] Lines =
    [
        // what the unit becomes
        new(c => c.SummonActionType == SummonActionType.None, _ => new QuirinusController()),
        new(
            c => c is { SummonActionType: SummonActionType.GrowUpUnit, GrowUpType: not GrowUpType.SameStarStone },
            _ => new GrowUpController()
        ),
        new(c => c.GrowUpType == GrowUpType.SameStarStone, _ => new RitaGrowUpController()),
        new(
            c => c.GrowUpType == GrowUpType.SameStarStone,
            parts => new RitaController
            {
                ConnectionVfxId = "Tie_Firm",
                LooseConnectionVfxId = "Tie_Loose",
                TargetConnectionVfxId = "Tied",
                InactiveVfxId = "Last_Second",
                VfxDistributeCircle = parts.Ring(4, Icons.Refresh),
            }
        ),
        new(
            c => c.SummonActionType == SummonActionType.SuperCopyDecay,
            _ => new PresenterController { InactiveVfxId = "Last_Second", ExpiredVfxId = "Farewell" }
        ),
        new(
            c => c.SummonActionType == SummonActionType.Decay,
            parts => new AbaddonController { ChargeVfxId = "Charge", Booster = parts.Badge(Icons.Flame, 54) }
        ),
        new(c => c.FullStarAction.ActionType == FullStarActionType.AttackOpTowerAndExpire, _ => new FironController()),
        new(c => c.Summonee, _ => new OwlController { MaxStarVfxId = "State_Strong" }),
        new(_ => true, _ => new ReplaceCardActionController()),
        new(_ => true, parts => new UnitStarVisibleController { Visible = [new([UnitData.MaxStar], parts.HonourRing())] }),
        new(c => IsHeart(c.ActionType), parts => new UnitStaticController { StarVisuals = parts.Necklace(UnitData.MaxStar, Icons.Gem) }),
        new(_ => true, parts => new KeikaMaskController { Badge = parts.Mask() }),
        // runes let many cards bring mana as they merge
        new(_ => true, _ => new ThisBeController { IncreaseManaVfxId = "Reward_Mana_Mob" }),
        // a debt may burn the mana of whoever it clings to
        new(_ => true, _ => new DorozBoxController { ManaBurnVfxId = "Death_Explosion" }),
        // what the board around it does
        new(
            c => c.UnitBuffType == UnitBuffType.ConnectedGroupDmgBuff,
            parts => new NoiseOneController
            {
                ConnectionNodes = [new(2, parts.Badge(Icons.Flame, 34)), new(5, parts.Badge(Icons.Flame, 52))],
                ConnectionNodesSpRune = [new(2, parts.Badge(Icons.Bolt, 34)), new(5, parts.Badge(Icons.Bolt, 52))],
            }
        ),
        new(
            c => c.UnitBuffType == UnitBuffType.ConnectedGroupDmgBuff,
            _ => new RuneSelfEnchantController
            {
                BuffType = BuffType.BuffSpeedUp,
                RuneBuffKey = RuneBuffKey.rune_sp_link_spd_up,
                VfxId = "State_Speed_Up",
            }
        ),
        new(
            c => c.RepresentUnitOnGroup,
            parts => new BillyController { AttackerVfxNodes = [parts.Badge(Icons.Swords)], BufferChainVFXId = "Chain_Strength" }
        ),
        new(c => c.UnitBuffType == UnitBuffType.SameStarCountDmgBuff, _ => new UnitSameStarController { CheckGigacosmimRivalCnt = true }),
        new(c => c.UnitBuffType == UnitBuffType.SameIdSameStarCountDmgBuff, _ => new UnitSameStarController { CheckSameId = true }),
        new(c => c.UnitBuffType == UnitBuffType.Attack2OnStarIsOdd, _ => new PietasController()),
        new(c => c.UnitBuffType == UnitBuffType.SpeedUpByStarSum, _ => new DaviController { PowerUpVfxIds = PowerSteps }),
        new(c => c.UnitBuffType == UnitBuffType.DamageUpByStarSum, _ => new DaviChampController { PowerUpVfxIds = PowerSteps }),
        new(c => c.UnitBuffType == UnitBuffType.SpeedChangeBySameCardConnect, _ => new PantheonController()),
        new(
            c => c.UnitBuffType == UnitBuffType.SpeedChangeBySameCardConnectWithRune,
            parts => Sides(new PtahController(), parts, Theme.Good)
        ),
        new(c => c.UnitBuffType == UnitBuffType.ChainBuffReceiver, parts => new YamiController { BuffVfx = parts.Badge(Icons.Flame) }),
        new(
            c => c.UnitBuffType == UnitBuffType.ChainBuffProvider,
            parts => Directions(new YamiBuffController { ArrowActive = parts.Badge(Icons.Flame) }, parts, Theme.Go)
        ),
        new(
            c => c.UnitBuffType == UnitBuffType.UniquePropertyBingo,
            _ => new GeguteChampController
            {
                FloorVfxIds = ["Field_1", "Field_2", "Field_3", "Field_4", "Field_5"],
                ChangeToJokerSkillVfxName = "Change_Joker",
                SwitchBeginVfx = "Switch_Begin",
            }
        ),
        new(
            c => c is { EnchantInfos.Count: > 0, EnchantApplyType: EnchantApplyType.NearCell },
            parts => Sides(new MarsController(), parts, Theme.Go)
        ),
        new(
            c => c.EnchantApplyType == EnchantApplyType.NearDiagonalCell,
            parts => new MonaChampController
            {
                ReinforceDataList = [parts.Badge(Icons.Flame, 34), parts.Badge(Icons.Flame, 46), parts.Badge(Icons.Flame, 58)],
                Corners =
                [
                    parts.Corner(isFront: true, isLeft: true, Theme.Go),
                    parts.Corner(isFront: true, isLeft: false, Theme.Go),
                    parts.Corner(isFront: false, isLeft: true, Theme.Go),
                    parts.Corner(isFront: false, isLeft: false, Theme.Go),
                ],
            }
        ),
        new(
            c => c.EnchantApplyType == EnchantApplyType.OddLeftHorizEvenRightHoriz,
            _ => new VerdeletController { VfxId = "Strengthened_Cell" }
        ),
        new(c => c.EnchantProjOp, _ => new SytryController()),
        new(
            c => c is { EnchantProjOp: false, EnchantProjType: not BuffType.None },
            parts => Sides(new ShotEnchantController(), parts, Theme.Bad)
        ),
        // what the board has earned
        new(c => c.BoardBuffActionType != BoardBuffActionType.None, _ => new DanaController()),
        new(
            c => c.CombineActionType == CombineActionType.AddBoardBuffScore || c.CriticalActionType == CriticalActionType.AddBoardBuffScore,
            _ => new BoardLogicBuffController()
        ),
        new(
            c => c.CombineActionType == CombineActionType.AddBoardBuffRgb,
            _ => new LupinController
            {
                ColourVfxIds = ["Colour_Red", "Colour_Green", "Colour_Blue"],
                MatchVfxId = "Colour_Match",
                ComboVfxId = "Extra_Star_Up",
            }
        ),
        new(
            c => c.ActionType == CardActionType.CombineKubaba,
            parts => Directions(new KubabaController { PowerUpVfxId = "State_Damage_Up", PowerDownVfxId = "State_Down" }, parts, Theme.Go)
        ),
        // what it gathers
        new(c => c is { TokenMax: > 0, UpdateToken: > 0 }, _ => new IsoldeController()),
        new(
            c => c is { TokenMax: > 0, UpdateToken: 0 },
            parts => new TokenController { VfxIdTokenChange = "Token_Inc", MaxTokenVfx = parts.Badge(Icons.Crown) }
        ),
        new(c => c.TimeBlockMax > 0, parts => new TimeBlockController { TimeBlockSwitch = parts.Badge(Icons.Clock) }),
        new(
            c => c.SnAttackCount01 > 0,
            parts => new WereWolfController
            {
                PowerFx = [parts.Badge(Icons.Flame, 30), parts.Badge(Icons.Flame, 42), parts.Badge(Icons.Flame, 54)],
            }
        ),
        new(c => c.ActionType == CardActionType.CombineStrigoy, _ => new StrigoyController()),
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
        new(c => c is { AttackBehindMobs: true, AttackBehindMobsCount: > 0 }, _ => new RusalkaController()),
        new(c => c is { AttackBehindMobs: true, AttackBehindMobsCount: 0 }, _ => new LisaController()),
        new(
            c => c is { AwakenAction.AttackType: AwakenAttackType.AwakenMultipleAttack, AttackCountAwaken: 0 },
            _ => new MafDetController
            {
                ShootVFX = "Awaken_Charge",
                ShootVFXDuration = 0.3f,
                ShootDelayTick = 60,
            }
        ),
        new(
            c => c is { AwakenAction.AttackType: AwakenAttackType.AwakenMultipleAttack, AttackCountAwaken: > 0 },
            _ => new AwakenAttackController
            {
                ShootVFX = "Awaken_Charge",
                ShootVFXDuration = 0.3f,
                ShootDelayTick = 60,
            }
        ),
        new(
            c => c is { AwakenAction.AttackType: AwakenAttackType.AwakenMultipleAttack, AttackCountAwaken: 0 },
            _ => new AwakenController { AwakenVfxId = "Awakened" }
        ),
        new(c => c.ReflectAttack.ReflectionIdProj > 0, parts => new AthenaController { AwakenVFXList = [parts.Badge(Icons.Shield, 48)] }),
        new(c => c.ActionType == CardActionType.SwitchSemele, _ => new SemeleController { SwitchBeginVfx = "Switch_Begin" }),
        new(
            c => c.JobType == JobType.ProduceMana,
            parts => new SyrinxController { VfxDistributeCircle = parts.Ring(UnitData.MaxStar, Icons.Mana) }
        ),
        new(
            c => c.JobType == JobType.SummonUnit,
            parts => new VenusController
            {
                VfxDistributeCircle = parts.Ring(5, Icons.Heart, Icons.Crown),
                NotifyTime = 1,
                NotifyVfxId = "Notice_Summon",
            }
        ),
        new(c => c.CombineActionType == CombineActionType.TowerSkillCoolTimeReduce, _ => new SkillCoolTimeReduceController()),
        new(c => c.CombineActionType == CombineActionType.TowerSkillCostDiscount, _ => new SkillCostDiscountController()),
    ];

    /// <summary>What moves a unit's model.</summary>
    /// <param name="attackPace">Speed of its attacks while nothing hastens it.</param>
    public static UnitAnimatorController MakeAnimator(int cardId, float attackPace) =>
        Find(cardId) is { AttackType: AttackType.Inferno }
            ? new NebulaAnimatorController
            {
                AttackPace = attackPace,
                LaserVFXId = "Ray",
                LaserHitVFXId = "Ray_Burn",
            }
            : new UnitAnimatorController
            {
                AttackPace = attackPace,
                AttackVariation = new MotionVariation("Attack_Variation", 2, MotionVariation.VariationOrder.Sequential),
                CombineSrcVFXInfos = EffectTables.Current.Merges.TryGetValue(cardId, out var effect) ? [new(0, 0, effect)] : [],
                CombineActionTrigger = Find(cardId)?.CombineActionType switch
                {
                    CombineActionType.RemoveOpUnitStar => AnimTrigger.CombineGuiltyne,
                    CombineActionType.SummonPresenter => AnimTrigger.CardSkill,
                    _ => AnimTrigger.Combine,
                },
            };

    /// <summary>What shows a unit's buffs.</summary>
    public static HRUnitBuffController MakeBuffs(int cardId, UnitParts parts) =>
        Find(cardId) is { CriticalActionType: CriticalActionType.SpeedUp }
            ? new HRDanuBuffController { CriticalWeapons = [parts.Badge(Icons.Bolt, 54)] }
            : new HRUnitBuffController();

    public static IEnumerable<Component> MakeForTower(int cardId, UnitParts parts)
    {
        if (Find(cardId) is not { } card)
            yield break;

        if (card.TowerSkillType == TowerSkillType.KillUnitBelial)
            yield return new BelialController
            {
                VfxInfos = new()
                {
                    [BuffType.BuffDmgUp] = "State_Damage_Up",
                    [BuffType.BuffSpeedUp] = "State_Speed_Up",
                    [BuffType.BuffCriticalRateUp] = "State_Critical_Up",
                },
            };
        if (card.BoardPassiveBuff.BoardPassiveBuffType == BoardPassiveBuffType.MaxIdCardCountOnBoard)
            yield return new NatalisController
            {
                GradeNodes = [parts.Badge(Icons.Flame, 40), parts.Badge(Icons.Flame, 52), parts.Badge(Icons.Flame, 64)],
                GradeUpVfxId = "PowerUp_System",
            };
    }

    /// <summary>The controllers of a card, in the order in which they are to run.</summary>
    public static IEnumerable<Component> Make(int cardId, UnitParts parts)
    {
        if (Find(cardId) is not { } card)
            yield break;

        foreach (var line in Lines)
            if (line.When(card))
                yield return line.Make(parts);
    }

    private static ConstCard? Find(int cardId) => ConstCard.GetData(RuleType.Pvp, cardId, ConstCard.DefaultLv);

    /// <summary>Whether it lives on in the unit that it is dropped on.</summary>
    private static bool IsHeart(CardActionType type) =>
        type
            is CardActionType.CombineMean
                or CardActionType.CombineRedHeart
                or CardActionType.CombineGreenHeart
                or CardActionType.CombineBlueHeart
                or CardActionType.CombineYellowHeart;

    private static T Directions<T>(T controller, UnitParts parts, Hue hue)
        where T : DirectionController
    {
        controller.Front = parts.Side(CellConnectDir.Front, hue, isAbove: true);
        controller.Back = parts.Side(CellConnectDir.Back, hue, isAbove: true);
        controller.Left = parts.Side(CellConnectDir.Left, hue, isAbove: true);
        controller.Right = parts.Side(CellConnectDir.Right, hue, isAbove: true);
        return controller;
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
