namespace Vorn.Tiel.HostRender.View;

using global::System.Collections.Generic;
using global::System.Numerics;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>What a number over a mob is about, the more important ones later.</summary>
public enum DamageTextType
{
    Normal = 0,
    Critical = 1,
    InstantDeath = 2,
    Heal = 3,
}

/// <summary>
/// The numbers that jump out of mobs. All are painted together, the more important ones over the others; when there are too many, the
/// least important ones go first, and new ones wait for their betters.
/// </summary>
public sealed class DamageTextManager : BattleGraphic, IAnimationStep
{
    private const float Life = 0.7f;
    private const float Height = 60;
    private const int RoleCount = 6;
    private const float SkullSize = 76;
    private const float EdgeRoom = 110;
    private const int Columns = 3;
    private const float ColumnWidth = 0.3f;

    /// <summary>By kind; the deadly blow has a sign instead.</summary>
    private static readonly BattlePen.Lettering?[] Letterings =
    [
        BattlePen.Lettering.Hit,
        BattlePen.Lettering.Critical,
        null,
        BattlePen.Lettering.Heal,
    ];

    private readonly List<Text> texts = [];
    private int count;

    [Inject]
    private TableFacade? tableFacade;

    [Inject]
    private PerformanceSetting? performanceSetting;

    public override bool IsInFront => true;

    public int DamageTextCount => texts.Count;

    public static DamageTextType GetDamageTextType(bool critical, bool instantDeath, bool heal) =>
        heal ? DamageTextType.Heal
        : instantDeath ? DamageTextType.InstantDeath
        : critical ? DamageTextType.Critical
        : DamageTextType.Normal;

    public void ShowDamageText(
        long damage,
        DamageTextType type,
        ConstProjectile? constProjectile,
        Transform referenceTransform,
        Vector3 offset
    )
    {
        int most = performanceSetting?.MaxDamageTextCount ?? 30;
        if (damage == 0 || !MakeRoom(most))
            return;

        int priority = GetPriority(type, constProjectile);
        int at = texts.Count;
        while (at > 0 && texts[at - 1].Priority > priority)
            at--;

        // those of one mob don't cover each other
        var place = referenceTransform.Position + offset + new Vector3((count++ % Columns - Columns / 2) * ColumnWidth, 0, 0);
        texts.Insert(at, new Text(place, HrUtility.ToDigit5Str(damage), Letterings[(int)type], priority, Stage.Time.Now));
    }

    /// <summary>Mana that somebody gets for it.</summary>
    public void ShowMana(int mana, Vector3 place) =>
        texts.Add(new Text(place, $"+{mana}", BattlePen.Lettering.Mana, int.MaxValue, Stage.Time.Now));

    /// <summary>By kind, then by the role of the card that hit: a dealer's numbers cover those of the others.</summary>
    public int GetPriority(DamageTextType type, ConstProjectile? constProjectile)
    {
        var card = constProjectile is null ? null : tableFacade?.GetTable<TableCard>().GetValue(constProjectile.IdCard, false);
        int role = (int)card.GetCardRole();
        return (int)type * 1000 + (role is >= 1 and <= RoleCount ? RoleCount + 1 - role : 0);
    }

    public void OnAnimate()
    {
        for (int i = texts.Count - 1; i >= 0; i--)
            if (Stage.Time.Now - texts[i].Begin > Life)
                texts.RemoveAt(i);
    }

    public override void PaintNumbers(BattlePen pen)
    {
        foreach (var text in texts)
        {
            float share = (float)(Stage.Time.Now - text.Begin) / Life;
            var at = BattlePen.At(text.Place);
            at.X = pen.KeepShown(at.X, EdgeRoom);
            at.Y -= Height * (1 - (1 - share) * (1 - share));
            if (text.Lettering is { } lettering)
                pen.Write(text.Amount, at.X, at.Y, lettering);
            else
                pen.Pen.Icon(Icons.Skull, at.X, at.Y, SkullSize, Theme.Paper);
        }
    }

    /// <summary>Takes away those that had their time already, when there are too many.</summary>
    private bool MakeRoom(int most)
    {
        int excess = texts.Count - most;
        float least = performanceSetting?.DamageTextMinimumTime ?? 0;
        if (excess >= 1)
            for (int i = 0, left = excess + 1; i < texts.Count && left > 0; )
                if (Stage.Time.Now - texts[i].Begin >= least)
                {
                    texts.RemoveAt(i);
                    left--;
                }
                else
                {
                    i++;
                }

        return texts.Count < most;
    }

    private readonly record struct Text(Vector3 Place, string Amount, BattlePen.Lettering? Lettering, int Priority, double Begin);
}
