namespace Vorn.Tiel.Host.ConstTable;

using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// One attribute row while it is applied. The columns x1 to x6 are plain numbers or ids of further rows, as each keyword has it.
/// </summary>
internal class ActionAttribute(ConstBaseAction action, ConstProjectile current, tc_card_attr row, int startLv)
{
    /// <summary>The projectile that the row is applied with: the card's first or, on a second pass, its second.</summary>
    public ConstProjectile Current => current;

    public ConstObstacle Obstacle => current.ConstObstacle!;

    public tc_card_attr Row => row;

    /// <summary>The row's basis at the card's level, star and power.</summary>
    public int Value { get; } = ConstCard.GetValue(action, row, startLv);

    protected int StartLv { get; } = startLv;

    public int X1 => row.x1;
    public int X2 => row.x2;
    public int X3 => row.x3;
    public int X4 => row.x4;
    public int X5 => row.x5;
    public int X6 => row.x6;
}

/// <summary>An attribute row of the card itself, whose keywords may use further rows.</summary>
internal sealed class CardAttribute(ConstCard card, ConstProjectile current, tc_card_attr row, int startLv)
    : ActionAttribute(card, current, row, startLv)
{
    /// <summary>The row's basis scaled as if the card's power were negative.</summary>
    public int ValueAgainstPower() => ConstCard.ModifyBasisValue(card.Lv, card.Star, -card.Power, Row, StartLv);

    /// <summary>The value of another row; 0 without one.</summary>
    public int ValueOf(int idCardAttr) => ConstCard.GetBasisValue(card, idCardAttr, StartLv);

    /// <summary>Another row read as a buff; none without one.</summary>
    public (BuffType BuffType, int Value) BuffOf(int idCardAttr) => ConstCard.GetBuffAttr(card, idCardAttr, StartLv);

    public (BuffType BuffType, int Value, int Duration, int MobTypes) BuffOf(int idCardAttr, int idDuration) =>
        ConstCard.GetBuffAttr(card, idCardAttr, idDuration, StartLv);

    public int SpeedOf(int idProj) => Tables.Proj[idProj].spd;

    /// <summary>Applies another row completely, with the given projectile.</summary>
    public void Apply(ConstProjectile projectile, int idCardAttr) => ConstCard.RefineAttr(card, projectile, idCardAttr, StartLv);

    /// <summary>Lets another row say whom an action aims at.</summary>
    public void Aim(ConstBaseAction action, int idCardAttr)
    {
        if (!TryAim(action, idCardAttr))
            HostLogger.Log(LogLevel.Error, $"not implemented yet. (id_card_attr: {Row.id_card_attr}, {idCardAttr})");
    }

    public bool TryAim(ConstBaseAction action, int idCardAttr) => ConstCard.RefineBaseAttr(action, action.Projectile, idCardAttr, StartLv);

    /// <summary>A share in basis points, safe from overflow.</summary>
    public static int Share(int value, int bp) => (int)((long)value * bp / 10000);
}
