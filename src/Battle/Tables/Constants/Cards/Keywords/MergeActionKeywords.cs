namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;

/// <summary>What a merge creates, and what it throws at mobs and units of either side.</summary>
internal static class MergeActionKeywords
{
    public static readonly Dictionary<string, CardKeyword> All = new()
    {
        ["combine_hermes"] = (card, a) => CreateMob(card, a, a.Value),
        ["combine_bes"] = (card, a) => CreateMob(card, a, a.Value),
        ["combine_hermes_coop"] = CreateMobForBoth,
        ["combine_bes_coop"] = CreateMobForBoth,
        ["combine_hestia"] = (card, a) =>
        {
            var action = card.CombineAction;
            card.CombineActionType = CombineActionType.MobBuffSummonSelf;
            if (a.X3 != 0)
                Buff(action, DamageType.Debuff, BuffType.DebuffSlow, a.Value, a.ValueOf(a.X1));
            else
                Buff(action, DamageType.Buff, BuffType.BuffSpeedUp, a.Value, a.ValueOf(a.X1));
            action.TargetSelectType = TargetSelectType.FirstMob;
            action.AttackRangeType = AttackRangeType.Full;
            action.TargetType = TargetType.OpMob;
            action.Projectile.TargetType = TargetType.Mob;
            action.Projectile.DamageAreaType = DamageAreaType.MobAll;
            action.SummonUnitDelay = a.X2;
            FlyToBothBoards(action);
        },

        ["combine_slow_mobs"] = (card, a) =>
        {
            var action = card.CombineAction;
            card.CombineActionType = CombineActionType.MobBuff;
            Buff(action, DamageType.Debuff, BuffType.DebuffSlow, a.ValueOf(a.X1), a.ValueOf(a.X2));
            action.TargetSelectType = TargetSelectType.FirstMob;
            action.AttackRangeType = AttackRangeType.Full;
            action.TargetType = TargetType.Mob;
            action.Projectile.TargetType = TargetType.Mob;
            action.Projectile.DamageAreaType = DamageAreaType.MobAllInRange;
        },

        ["combine_myrina"] = (card, a) => ChangeSpeed(card, a, CombineActionType.UnitDebuffSlow, DamageType.Debuff, BuffType.DebuffSlow),
        ["combine_myrina_coop"] = (card, a) =>
            ChangeSpeed(card, a, CombineActionType.UnitBuffSpeedUp, DamageType.Buff, BuffType.BuffSpeedUp),
        ["combine_freeze"] = (card, a) =>
        {
            var action = card.CombineAction;
            card.CombineActionType = CombineActionType.OpUnitDeBuff;
            action.TargetSelectType = TargetSelectType.RandomOpUnit;
            action.TargetType = TargetType.Cell;
            action.Projectile.IdProj = a.X2;
            action.Projectile.TargetType = TargetType.Cell;
            action.Projectile.DamageType = DamageType.Debuff;
            action.Projectile.DamageAreaType = DamageAreaType.UnitSingle;
            action.Projectile.BuffType = BuffType.Freeze;
            action.Projectile.BuffTick = a.Value;
            action.ProjOpDuration = a.X1;
            a.TryAim(action, a.X3);
        },
        ["combine_dispell"] = (card, a) =>
        {
            var action = card.CombineAction;
            card.CombineActionType = CombineActionType.Dispell;
            action.TargetRandomCnt = a.Value;
            action.Projectile.IdProj = a.X2;
            action.Projectile.DamageType = DamageType.Dispell;
            a.Aim(action, a.X1);
            a.Aim(action, a.X3);
            FlyToBothBoards(action);
        },
        ["combine_mona"] = (card, a) =>
        {
            var action = card.CombineAction;
            card.CombineActionType = CombineActionType.UnitSetShieldOnce;
            card.ExpireActionType = ExpireActionType.CombineActionOnDecreaseStar;
            Buff(action, DamageType.Buff, BuffType.ShieldOnce, a.ValueOf(a.X4), 0);
            action.Projectile.IdProj = a.X1;
            a.Aim(action, a.X2);
            a.Aim(action, a.X3);
            (action.ShieldOnceBrokenBuffType, action.ShieldOnceBrokenBuffValue) = a.BuffOf(a.X4);
            action.ShieldOnceBrokenBuffDuration = a.ValueOf(a.X5);
            FlyToBothBoards(action);
        },

        ["combine_guiltyne"] = (card, a) =>
        {
            ChangeStarOfOpponent(card, a, CombineActionType.RemoveOpUnitStar, DamageType.RemoveUnitStar);
            card.CombineAction.Projectile.RemoveStarFailBp = a.ValueOf(a.X6);
            card.CombineAction.Projectile02.RemoveStarFailBp = a.ValueOf(a.X6);
        },
        ["combine_guiltyne_coop"] = (card, a) =>
        {
            ChangeStarOfOpponent(card, a, CombineActionType.AddOpUnitStar, DamageType.AddUnitStar);
            card.CombineAction.Projectile.AddStarX2Bp = a.ValueOf(a.X6);
        },
        ["combine_brownie"] = (card, a) =>
        {
            var action = Start(card, CombineActionType.GiveStar, a.Value);
            action.TargetType = TargetType.Cell;
            action.TargetRandomCnt = 1;
            action.Projectile.IdProj = a.X1;
            a.TryAim(action, a.X2);
            a.TryAim(action, a.X3);
            action.Projectile.DamageType = DamageType.AddUnitStar;
            FlyToBothBoards(action);
        },

        ["combine_summon"] = (card, a) =>
        {
            var action = SummonUnit(card, card.Star, 0, a.X1);
            action.SummonUnitBuffBp = a.Value;
            (action.SummonUnitBuffType, action.SummonUnitBuffValue) = a.BuffOf(a.X2);
        },
        ["combine_change"] = (card, a) => SummonUnit(card, 1, a.Value, a.X1),
        ["combine_neamhain"] = (card, a) =>
        {
            var action = card.CombineAction;
            card.CombineActionType = CombineActionType.ChangeUnit;
            a.TryAim(action, a.X2);
            action.TargetType = TargetType.Cell;
            action.Projectile.IdProj = a.X1;
            action.Projectile.DamageType = DamageType.Transform;
            action.Projectile.TargetType = TargetType.Cell;
            action.Projectile.TransformDuration = a.X3;
            a.Aim(action, a.X4);
            action.ProjOpDuration = 2300;
        },
        ["combine_davi_champ"] = (card, a) =>
        {
            var action = Start(card, CombineActionType.SummonPresenter);
            action.ActionDelay = a.X2;
            action.ProjShotDelay = a.X3;
            action.ProjDuration = a.X5;
            action.Projectile.IdProj = a.X1;
            action.Projectile.ProjectileSpeed = a.SpeedOf(a.X1);
            action.Projectile02.IdProj = a.X4;
            action.Projectile02.ProjectileSpeed = a.SpeedOf(a.X4);
        },
    };

    private static ConstCard.CombineActionMeta Start(ConstCard card, CombineActionType type)
    {
        card.CombineActionType = type;
        return card.CombineAction;
    }

    private static ConstCard.CombineActionMeta Start(ConstCard card, CombineActionType type, int arg)
    {
        card.CombineAction.CombineActionArg1 = arg;
        return Start(card, type);
    }

    private static ConstCard.CombineActionMeta SummonUnit(ConstCard card, int star, int extraUnitBp, int delay)
    {
        var action = Start(card, CombineActionType.SummonUnit);
        action.SummonUnitStar = star;
        action.SummonExtraUnitBp = extraUnitBp;
        action.SummonUnitDelay = delay;
        card.OnMerged = static (rule, player, _, unit) => rule.CombineAction_SummonUnit(player, unit);
        return action;
    }

    private static void CreateMob(ConstCard card, CardAttribute a, int hpModifyBp)
    {
        card.Drag = CombineCard.Plain;
        var action = Start(card, CombineActionType.CreateMob);
        action.HpModifyBp = hpModifyBp;
        action.IdMob = a.X1;
        action.ScaleBp = a.X2;
        action.Projectile.IdProj = a.X3;
    }

    private static void CreateMobForBoth(ConstCard card, CardAttribute a)
    {
        CreateMob(card, a, 10000);
        card.CombineAction.CombineActionArg1 = a.Value;
    }

    private static void Buff(ConstCard.CombineActionMeta action, DamageType damageType, BuffType buff, int value, int tick)
    {
        action.Projectile.DamageType = damageType;
        action.Projectile.BuffType = buff;
        action.Projectile.BuffValue = value;
        action.Projectile.BuffTick = tick;
    }

    private static void ChangeSpeed(ConstCard card, CardAttribute a, CombineActionType type, DamageType damageType, BuffType buff)
    {
        var action = card.CombineAction;
        card.CombineActionType = type;
        Buff(action, damageType, buff, a.Value, 0);
        action.Projectile.IdProj = a.X1;
        a.Aim(action, a.X2);
        a.Aim(action, a.X3);
        a.Aim(action, a.X4);
    }

    private static void ChangeStarOfOpponent(ConstCard card, CardAttribute a, CombineActionType type, DamageType damageType)
    {
        var action = card.CombineAction;
        card.CombineActionType = type;
        action.TargetSelectType = TargetSelectType.RandomOpUnit;
        action.TargetType = TargetType.Cell;
        action.TargetRandomCnt = 1;
        action.ProjFixedDuration = a.X2;
        action.ActionDelay = a.X3;
        action.ProjShotDelay = a.X4;
        action.Projectile.IdProj = a.X1;
        action.Projectile02.IdProj = a.X5;
        action.Projectile.TargetType = action.Projectile02.TargetType = TargetType.Cell;
        action.Projectile.DamageType = action.Projectile02.DamageType = damageType;
    }

    private static void FlyToBothBoards(ConstCard.CombineActionMeta action)
    {
        action.ProjDuration = ConstCommon.host_proj_default_duration;
        action.ProjOpDuration = ConstCommon.host_op_proj_default_duration;
    }
}
