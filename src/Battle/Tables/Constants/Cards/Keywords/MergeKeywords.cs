namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;

/// <summary>Which units a card merges with and what becomes of them; what the dragged unit leaves behind.</summary>
internal static class MergeKeywords
{
    public static readonly Dictionary<string, CardKeyword> All = new()
    {
        ["combine_normal"] = (card, _) => card.Drag = CombineCard.Plain,
        ["combine_purpleheart"] = (card, _) => card.Drag = new CombineMeanCard(),
        ["combine_switch"] = (card, _) => card.Drag = new SwitchCard(),
        ["combine_owl"] = (card, _) => card.Drag = new IncreaseOwl(),
        ["combine_yami_buff"] = (card, _) => card.Drag = new CombineYamiBuff(),
        ["combine_gegute_champ"] = (card, _) => card.Drag = new CombineGeguteChamp(),
        ["unique_owl"] = (card, _) =>
        {
            card.Summonee = true;
            card.Drag = new IncreaseOwl();
        },

        ["combine_shamash"] = (card, a) => Merge(card, new CopyCard(), a.Value),
        ["combine_redheart"] = (card, a) => Merge(card, new SuperCopyCard(), a.Value),
        ["combine_greenheart"] = (card, a) =>
        {
            Merge(card, new CombineGreenHeart(), a.Value);
            card.ActionTypeArg02 = a.X1;
        },
        ["combine_semele"] = (card, a) => Merge(card, new SwitchSemele(), a.Value),
        ["combine_strigoy"] = (card, a) =>
        {
            Merge(card, new CombineStrigoy(), a.Value);
            card.ActionTypeArg02 = a.X1;
        },
        ["combine_teddy"] = (card, a) =>
        {
            Merge(card, new CombineChangeStarTeddy(), a.ValueOf(a.X1));
            card.ActionTypeArg02 = a.ValueOf(a.X2);
            card.ActionTypeArg03 = a.ValueOf(a.X3);
            card.ActionTypeArg04 = a.ValueOf(a.X4);
        },
        ["combine_auroraking"] = (card, a) =>
        {
            card.Drag = new IncreaseStar();
            card.IncreaseAnyStar = a.X1 != 0;
            card.CombineAction.StarIncX2Bp = a.Value;
        },
        ["combine_blueheart"] = (card, a) => MergeWithBuff(card, new CombineBlueHeart(isYellow: false), BuffType.BuffSpeedUp, a.Value),
        ["combine_yellowheart"] = (card, a) =>
            MergeWithBuff(card, new CombineBlueHeart(isYellow: true), BuffType.BuffCriticalRateUp, a.Value),

        ["src_combine_fix_id_card"] = (card, _) => card.FixIdCardOnCombineSrc = true,
        ["tgt_combine_fix_id_card"] = (card, _) => card.FixIdCardOnCombineTgt = true,
        ["src_combine_dmg_up"] = (card, a) =>
        {
            LeaveBehind(card, SrcCombineActionType.SetBuffToNextUnit, 3, a.Value);
            card.SrcCombineAction.SrcCombineActionArg3 = a.X1;
        },
        ["combine_tamamo"] = (card, a) =>
        {
            var action = card.SrcCombineAction;
            card.Drag = new CombineTamamo();
            LeaveBehind(card, SrcCombineActionType.Tamamo, a.Value, 30);
            BuffUnit(action.Projectile, a, a.X3, a.X1);
            action.ProjectileDurationTick01 = a.X5;
            BuffUnit(action.Projectile02, a, a.X4, a.X2);
            action.ProjectileDurationTick02 = a.X6;
        },
    };

    private static void Merge(ConstCard card, Drag drag, int arg)
    {
        card.Drag = drag;
        card.ActionTypeArg = arg;
    }

    private static void MergeWithBuff(ConstCard card, Drag drag, BuffType buff, int value)
    {
        card.Drag = drag;
        card.CombineAction.Projectile.BuffType = buff;
        card.CombineAction.Projectile.BuffValue = value;
        card.CombineAction.Projectile.BuffTick = 0;
    }

    private static void LeaveBehind(ConstCard card, SrcCombineActionType type, int arg1, int arg2)
    {
        card.SrcCombineActionType = type;
        card.SrcCombineAction.SrcCombineActionArg1 = arg1;
        card.SrcCombineAction.SrcCombineActionArg2 = arg2;
    }

    private static void BuffUnit(ConstProjectile projectile, CardAttribute a, int idProj, int idBuff)
    {
        projectile.IdProj = idProj;
        projectile.ProjectileSpeed = a.SpeedOf(idProj);
        projectile.TargetType = TargetType.Cell;
        projectile.DamageType = DamageType.Buff;
        projectile.DamageAreaType = DamageAreaType.UnitSingle;
        (projectile.BuffType, projectile.BuffValue) = a.BuffOf(idBuff);
    }
}
