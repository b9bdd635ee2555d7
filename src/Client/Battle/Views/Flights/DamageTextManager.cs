namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using global::System.Numerics;
using SkiaSharp;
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
/// The numbers that jump out of mobs. All are painted together, the more important ones over the others. No number covers another:
/// one takes the nearest free place, and a common hit that finds none isn't worth a number.
/// </summary>
public sealed partial class DamageTextManager : BattleGraphic, IAnimationStep
{
    private const float Life = 0.7f;
    private const float Rise = 60;
    private const int RoleCount = 6;
    private const float SkullSize = 76;
    private const float EdgeRoom = 12;

    /// <summary>By kind; the deadly blow has a sign instead.</summary>
    private static readonly BattlePen.Lettering?[] Letterings =
    [
        BattlePen.Lettering.Hit,
        BattlePen.Lettering.Critical,
        null,
        BattlePen.Lettering.Heal,
    ];

    /// <summary>Where a number may stand, the best place first, in its own widths and heights.</summary>
    private static readonly Vector2[] Places =
    [
        new(0, 0),
        new(0, -1),
        new(0.75f, -0.5f),
        new(-0.75f, -0.5f),
        new(1, 0),
        new(-1, 0),
        new(0, -2),
    ];

    private readonly List<Text> texts = [];

    /// <summary>What the camera showed last.</summary>
    private SKRect shown = SKRect.Create(-10_000, -10_000, 20_000, 20_000);

    [Inject]
    private TableFacade tableFacade = null!;

    [Inject]
    private PerformanceSetting performanceSetting = null!;

    public override bool IsInFront => true;

    public int DamageTextCount => texts.Count;

    public int MaxDamageTextCount => Math.Max(1, MostTexts);

    private int MostTexts => performanceSetting.MaxDamageTextCount;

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
        if (damage == 0 || !MakeRoom(MostTexts))
            return;

        string amount = HrUtility.ToDigit5Str(damage);
        var size = GetSize(type, amount);
        if (!FindPlace(BattlePen.At(referenceTransform.Position + offset), size, type != DamageTextType.Normal, out var place))
            return;

        int priority = GetPriority(type, constProjectile);
        int at = texts.Count;
        while (at > 0 && texts[at - 1].Priority > priority)
            at--;
        texts.Insert(at, new Text(place, size, amount, Letterings[(int)type], priority, Stage.Time.Now));
    }

    /// <summary>By kind, then by the role of the card that hit: a dealer's numbers cover those of the others.</summary>
    public int GetPriority(DamageTextType type, ConstProjectile? constProjectile)
    {
        var card = constProjectile is null ? null : tableFacade.GetTable<TableCard>().GetValue(constProjectile.IdCard, false);
        int role = (int)card.GetCardRole();
        return (int)type * 1000 + (role is >= 1 and <= RoleCount ? RoleCount + 1 - role : 0);
    }

    public void OnAnimate()
    {
        for (int i = texts.Count - 1; i >= 0; i--)
            if (Stage.Time.Now - texts[i].Begin > Life)
                texts.RemoveAt(i);
        EndMana();
    }

    public override void PaintNumbers(BattlePen pen)
    {
        shown = pen.Shown;
        PaintMana(pen);
        foreach (var text in texts)
        {
            float y = text.Place.Y - GetRise(text);
            if (text.Lettering is { } lettering)
                pen.Write(text.Amount, text.Place.X, y, lettering);
            else
                pen.Pen.Icon(Icons.Skull, text.Place.X, y, SkullSize, Theme.Paper);
        }
    }

    private static Vector2 GetSize(DamageTextType type, string amount) =>
        type switch
        {
            DamageTextType.InstantDeath => new Vector2(SkullSize),
            DamageTextType.Critical => new Vector2(37 * amount.Length + 14, 56),
            _ => new Vector2(24 * amount.Length + 10, 38),
        };

    private float GetRise(in Text text)
    {
        float left = 1 - (float)(Stage.Time.Now - text.Begin) / Life;
        return Rise * (1 - left * left);
    }

    /// <summary>The nearest place that nobody has. What matters gets one in any case.</summary>
    private bool FindPlace(SKPoint wanted, Vector2 size, bool matters, out SKPoint place)
    {
        foreach (var step in Places)
        {
            place = KeepShown(new SKPoint(wanted.X + step.X * size.X, wanted.Y + step.Y * size.Y), size.X);
            if (IsFree(place, size))
                return true;
        }

        place = KeepShown(wanted, size.X);
        return matters;
    }

    private SKPoint KeepShown(SKPoint place, float width)
    {
        float room = width / 2 + EdgeRoom;
        return new SKPoint(Math.Clamp(place.X, shown.Left + room, Math.Max(shown.Left + room, shown.Right - room)), place.Y);
    }

    private bool IsFree(SKPoint place, Vector2 size)
    {
        foreach (var text in texts)
            if (
                Math.Abs(text.Place.X - place.X) < (text.Size.X + size.X) * 0.5f
                && Math.Abs(text.Place.Y - GetRise(text) - place.Y) < (text.Size.Y + size.Y) * 0.42f
            )
                return false;

        return true;
    }

    /// <summary>Takes away those that had their time already, when there are too many.</summary>
    private bool MakeRoom(int most)
    {
        int excess = texts.Count - most;
        float least = performanceSetting.DamageTextMinimumTime;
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

    /// <param name="Place">In the flat picture of the ground, where it began.</param>
    private readonly record struct Text(
        SKPoint Place,
        Vector2 Size,
        string Amount,
        BattlePen.Lettering? Lettering,
        int Priority,
        double Begin
    );
}
