namespace Vorn.Tiel.Host.ConstTable;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;

/// <summary>A card is what its attribute rows make of it, applied one after another.</summary>
public sealed partial class ConstCard
{
    /// <summary>The second projectile goes on taking the first one's buff, or its damage, after every row.</summary>
    internal bool copyBuffProj1ToProj2;
    internal bool copyDamageProj1ToProj2;

    /// <summary>Fills a record from its card row and all attributes that the card has under the record's rules.</summary>
    public static void RefineAttr(ConstCard card)
    {
        var row = Tables.Card[card.IdCard];
        card.Grade = row.grade;
        card.CardType = (CardType)row.type;
        card.CardRole = row.unit_role;
        card.CombineGroup = row.combine_group;
        card.SidName = row.sid_name;
        card.RidIcon = row.rid_icon;

        var startLv = ConstTableHelper.GetStartCardLvByGrade(row.grade);
        foreach (var idCardAttr in row.AttrEnumerable(card.RuleType))
        {
            RefineAttr(card, card.Projectile, idCardAttr, startLv);

            // Rows shape both attacks until one gives the second its own target.
            if (card.Projectile02.TargetType == TargetType.None)
                RefineAttr(card, card.Projectile02, idCardAttr, startLv);
        }

        card.AttackCoolTime = card.AttackTotalTime - card.AttackCastingTime;
    }

    /// <summary>Applies one attribute; keywords that describe an attack in general shape the given projectile.</summary>
    public static void RefineAttr(ConstCard card, ConstProjectile projectile, int idCardAttr, int startLv)
    {
        if (RefineBaseAttr(card, projectile, idCardAttr, startLv))
            return;

        var row = Tables.CardAttr[idCardAttr];
        if (CardKeywords.Find(row.type) is { } apply)
            apply(card, new CardAttribute(card, projectile, row, startLv));
        else
            HostLogger.Log(LogLevel.Error, $"not implemented yet. (id_card: {card.IdCard}, attr: {idCardAttr}, {row.type})");

        card.Settle(projectile);
    }

    /// <summary>Applies a row if its keyword is one that all actions share.</summary>
    public static bool RefineBaseAttr(ConstBaseAction action, ConstProjectile projectile, int idCardAttr, int startLv)
    {
        if (idCardAttr == 0)
            return true;

        var row = Tables.CardAttr[idCardAttr];
        if (!ActionKeywords.All.TryGetValue(row.type, out var apply))
            return false;

        apply(action, new ActionAttribute(action, projectile, row, startLv));
        SetSpeed(projectile);
        return true;
    }

    /// <summary>Brings up to date what follows from other fields, as any row may have changed those.</summary>
    private void Settle(ConstProjectile current)
    {
        SetSpeed(current);
        SetSpeed(CombineAction.Projectile);
        SetSpeed(TowerSkill.Projectile);
        if (ReflectAttack.ReflectionIdProj != 0)
            ReflectAttack.ReflectionProjSpeed = Tables.Proj[ReflectAttack.ReflectionIdProj].spd;

        if (copyBuffProj1ToProj2)
        {
            Projectile02.DamageType = Projectile.DamageType;
            Projectile02.BuffType = Projectile.BuffType;
            Projectile02.BuffValue = Projectile.BuffValue;
            Projectile02.BuffTick = Projectile.BuffTick;
        }

        if (copyDamageProj1ToProj2)
            Projectile02.Damage = Projectile.Damage;
    }

    private static void SetSpeed(ConstProjectile projectile)
    {
        if (projectile.IdProj != 0)
            projectile.ProjectileSpeed = Tables.Proj[projectile.IdProj].spd;
    }
}
