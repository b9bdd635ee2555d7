namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using global::System.Linq;
using global::System.Numerics;
using SkiaSharp;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.UI;

/// <summary>What a number over a mob is about, the more important ones later.</summary>
public enum DamageTextType
{
    Normal = 0,
    Critical = 1,
    InstantDeath = 2,
    Heal = 3,
}

/// <summary>
/// The numbers that jump out of mobs: damage, and the mana that they bring. All are painted together. No number covers another: one takes
/// the nearest free place, what matters looks farther and takes a place from what matters less, and what finds none isn't worth a number.
/// Hit points and stars are read all the time: numbers keep off them, and lie below them where they rise into one.
/// </summary>
public sealed class DamageTextManager : BattleGraphic, IAnimationStep
{
    private const float Life = 0.6f;

    /// <summary>Hits of one mob that follow each other within so many seconds are one number.</summary>
    private const float Together = 0.15f;

    /// <summary>Where mobs come in at the picture's edge, numbers stand beside them: those who walk ahead have to be seen.</summary>
    private const float EdgeWidth = 130;
    private const float Beside = 84;
    private const float BesideDrop = 50;

    /// <summary>The player's mana is read for a moment, then its sign flies to the purse.</summary>
    private const float ReadSeconds = 0.28f;
    private const float FlightSeconds = 0.22f;
    private const float Rise = 60;

    /// <summary>Beside the road a number stays between the stars of two rows.</summary>
    private const float RiseBeside = 14;
    private const float Jump = 8;
    private const float JumpSeconds = 0.07f;
    private const int RoleCount = 6;
    private const float SkullSize = 76;
    private const float ManaSize = 44;
    private const float EdgeRoom = 12;

    /// <summary>One kind stands above the next by so much.</summary>
    private const int KindStep = 1000;
    private const int ManaPriority = ((int)DamageTextType.Heal + 1) * KindStep;

    /// <summary>By kind; the deadly blow has a sign instead.</summary>
    private static readonly BattlePen.Lettering?[] Letterings =
    [
        BattlePen.Lettering.Hit,
        BattlePen.Lettering.Critical,
        null,
        BattlePen.Lettering.Heal,
    ];

    /// <summary>Where a number may stand, the best place first, in its own widths and heights. Common hits have the first ones.</summary>
    private static readonly Vector2[] Places =
    [
        new(0, 0),
        new(0, -1),
        new(0.75f, -0.5f),
        new(-0.75f, -0.5f),
        new(1, 0),
        new(-1, 0),
        new(0, -2),
        new(1, -1.5f),
        new(-1, -1.5f),
        new(0, -3),
        new(1.5f, -0.5f),
        new(-1.5f, -0.5f),
        new(0, -4),
    ];

    private const int CommonPlaces = 7;

    /// <summary>The same from a boss's side away from him, where there is no room over his head: his face stays free.</summary>
    private static readonly Vector2[] PlacesAtBosses = [new(0, 0), new(0, -1), new(0, 1), new(1, 0), new(1, -1), new(1, 1)];

    /// <summary>From the middle of a boss to his side.</summary>
    private const float BossBody = 85;

    /// <summary>Over smaller mobs there is room enough. In metres.</summary>
    private const float LeastBoss = 2;

    /// <summary>The same beside the road, in steps of so many units upwards.</summary>
    private const int PlacesBeside = 11;
    private const int CommonPlacesBeside = 7;
    private const float StepBeside = 22;

    private readonly List<Text> texts = [];

    private BattlePen? pen;

    /// <summary>Where the next number may begin.</summary>
    private float highest = float.MinValue;

    /// <summary>What the camera showed last.</summary>
    private SKRect shown = SKRect.Create(-10_000, -10_000, 20_000, 20_000);

    [Inject]
    private TableFacade tableFacade = null!;

    [Inject]
    private PerformanceSetting performanceSetting = null!;

    [Inject]
    private IInGameUIAnchor? purse; // none in scenes without widgets

    public override bool IsInFront => true;

    public int DamageTextCount => texts.Count;

    /// <summary>What all numbers say together.</summary>
    internal long DamageTextSum => texts.Sum(static text => text.Value);

    /// <summary>Places of numbers that have gone, for those that come.</summary>
    public int DamageTextCacheCount => texts.Capacity - texts.Count;

    public int MaxDamageTextCount => Math.Max(1, MostTexts);

    private int MostTexts => performanceSetting.MaxDamageTextCount;

    public static DamageTextType GetDamageTextType(bool critical, bool instantDeath, bool heal) =>
        heal ? DamageTextType.Heal
        : instantDeath ? DamageTextType.InstantDeath
        : critical ? DamageTextType.Critical
        : DamageTextType.Normal;

    /// <param name="mayBegin">Whether there may be a new number, or only more in the last one.</param>
    public void ShowDamageText(
        long damage,
        DamageTextType type,
        ConstProjectile? constProjectile,
        Transform referenceTransform,
        Vector3 offset,
        bool mayBegin = true
    )
    {
        if (damage == 0 || AddUp(referenceTransform, damage, Letterings[(int)type]) || !mayBegin || !MakeRoom(MostTexts))
            return;

        var amount = HrUtility.ToDigit5Str(damage);
        var text = new Text(GetSize(type, amount.Length + 1), amount, Letterings[(int)type], GetPriority(type, constProjectile))
        {
            Owner = referenceTransform,
            Value = damage,
            Written = damage,
        };
        Add(referenceTransform.Position, offset, text);
    }

    /// <summary>Mana that a mob brings.</summary>
    /// <param name="isOwn">Whether it goes to the player's purse.</param>
    public void ShowMana(int mana, Vector3 place, Vector3 offset, bool isOwn)
    {
        if (!MakeRoom(MostTexts))
            return;

        var amount = HrUtility.ToDigit5Str(mana);
        var size = GetSize(DamageTextType.Normal, amount.Length);
        Add(
            place,
            offset,
            new Text(size with { X = size.X + 2 * ManaSize }, amount, BattlePen.Lettering.Hit, ManaPriority)
            {
                IsPaid = isOwn && purse != null,
            }
        );
    }

    /// <summary>By kind, then by the role of the card that hit: a dealer's numbers cover those of the others.</summary>
    public int GetPriority(DamageTextType type, ConstProjectile? constProjectile)
    {
        var card = constProjectile is null ? null : tableFacade.GetTable<TableCard>().GetValue(constProjectile.IdCard, false);
        var role = (int)card.GetCardRole();
        return (int)type * KindStep + (role is >= 1 and <= RoleCount ? RoleCount + 1 - role : 0);
    }

    public void OnAnimate()
    {
        for (var i = texts.Count - 1; i >= 0; i--)
        {
            if (Stage.Time.Now - texts[i].Begin <= (texts[i].IsPaid ? ReadSeconds + FlightSeconds : Life))
                continue;

            if (texts[i].IsPaid)
                purse?.OnManaArrived();
            texts.RemoveAt(i);
        }
    }

    public override void PaintAir(BattlePen pen)
    {
        (this.pen, shown) = (pen, pen.Shown);
        for (var i = 0; i < texts.Count; i++)
        {
            var text = texts[i];
            if (text.Value != text.Written)
                texts[i] = text = text with { Written = text.Value, Amount = HrUtility.ToDigit5Str(text.Value) };

            var y = text.Place.Y - GetRise(text);
            var flight = (float)(Stage.Time.Now - text.Begin - ReadSeconds) / FlightSeconds;
            if (text.IsPaid && flight > 0)
            {
                PaintFlight(pen, new SKPoint(text.Place.X - text.Size.X / 2 + ManaSize / 2, y), Math.Min(1, flight));
                continue;
            }

            if (text.Priority == ManaPriority)
                pen.Pen.Icon(Icons.Mana, text.Place.X - text.Size.X / 2 + ManaSize / 2, y, ManaSize);
            if (text.Lettering is { } lettering)
                pen.Write(text.Amount, text.Place.X, y, lettering);
            else
                pen.Pen.Icon(Icons.Skull, text.Place.X, y, SkullSize, Theme.Paper);
        }
    }

    /// <summary>Slow at first, then drawn in.</summary>
    private void PaintFlight(BattlePen pen, SKPoint from, float share)
    {
        if (purse?.GetManaUIWorldPosition(out var world) != true)
            return;

        var to = BattlePen.At(world);
        var way = share * share;
        pen.Pen.Icon(Icons.Mana, float.Lerp(from.X, to.X, way), float.Lerp(from.Y, to.Y, way), ManaSize);
    }

    /// <param name="digits">Blows that are added may bring one more than there are at first.</param>
    private static Vector2 GetSize(DamageTextType type, int digits) =>
        type switch
        {
            DamageTextType.InstantDeath => new Vector2(SkullSize),
            DamageTextType.Critical => new Vector2(37 * digits + 14, 56),
            _ => new Vector2(24 * digits + 10, 38),
        };

    private float GetRise(in Text text)
    {
        var left = Math.Max(0, 1 - (float)(Stage.Time.Now - text.Begin) / Life);
        return text.Rise * (1 - left * left) + (Stage.Time.Now - text.Hit < JumpSeconds ? Jump : 0);
    }

    /// <summary>Makes one number of blows in quick succession; it jumps.</summary>
    private bool AddUp(Transform owner, long damage, BattlePen.Lettering? lettering)
    {
        for (var i = texts.Count - 1; i >= 0; i--)
        {
            var text = texts[i];
            if (text.Owner != owner || text.Lettering != lettering || lettering is null || Stage.Time.Now - text.Begin > Together)
                continue;

            texts[i] = text with { Value = text.Value + damage, Hit = Stage.Time.Now };
            return true;
        }

        return false;
    }

    private void Add(Vector3 foot, Vector3 offset, Text text)
    {
        var (at, wanted) = (BattlePen.At(foot), BattlePen.At(foot + offset));
        var ceiling = pen?.CeilingOver(at.Y) ?? float.MinValue;
        var isAtEdge = offset.X == 0 && at.X < shown.Left + EdgeWidth;
        var body =
            offset.X != 0 ? offset.X * BattlePen.Metre
            : !isAtEdge && offset.Y > LeastBoss && wanted.Y < ceiling ? BossBody
            : 0;
        var side =
            body == 0 ? 0
            : at.X < shown.MidX ? 1
            : -1;
        if (isAtEdge)
            (wanted.X, wanted.Y) = (at.X + Beside, wanted.Y + BesideDrop);
        else if (side != 0)
            wanted.X = at.X + side * (body + text.Size.X / 2);
        if (isAtEdge || side != 0)
            text = text with { Rise = RiseBeside };

        highest = ceiling + text.Rise + text.Size.Y / 2;
        wanted.Y = Math.Max(wanted.Y, highest);
        if (!FindPlace(wanted, text, isAtEdge, side, out var place))
            return;

        var index = texts.Count;
        while (index > 0 && texts[index - 1].Priority > text.Priority)
            index--;
        texts.Insert(index, text with { Place = place, Begin = Stage.Time.Now });
    }

    /// <summary>The nearest place that nobody has, or that has only what matters less.</summary>
    /// <param name="isAtEdge">Whether the board begins beside it, where only what stands above it hides nobody.</param>
    /// <param name="side">1 to the right of a boss, -1 to his left; 0 over a mob's head.</param>
    private bool FindPlace(SKPoint wanted, in Text text, bool isAtEdge, int side, out SKPoint place)
    {
        var size = text.Size;
        var kind = text.Priority / KindStep;
        var isCommon = kind <= (int)DamageTextType.Normal;
        var count =
            side != 0 ? PlacesAtBosses.Length
            : isAtEdge
                ? isCommon ? CommonPlacesBeside
                    : PlacesBeside
            : isCommon ? CommonPlaces
            : Places.Length;
        SKPoint? taken = null;
        for (var i = 0; i < count; i++)
        {
            var step =
                side != 0 ? PlacesAtBosses[i] * size * new Vector2(side, 1)
                : isAtEdge ? new Vector2(0, -i * StepBeside)
                : Places[i] * size;
            place = KeepShown(new SKPoint(wanted.X + step.X, wanted.Y + step.Y), size.X);
            if (place.Y < highest || pen?.IsRead(GetWay(place, text)) == true)
                continue;
            if (IsFree(place, size, 0))
                return true;
            if (taken is null && IsFree(place, size, kind))
                taken = place;
        }

        // mana is on its way to the purse, and soon gone from whatever it covers
        place = taken ?? KeepShown(wanted, size.X);
        if (taken is null && text.Priority < ManaPriority)
            return false;

        for (var i = texts.Count - 1; i >= 0; i--)
            if (Covers(texts[i], place, size))
                texts.RemoveAt(i);
        return true;
    }

    /// <summary>All that a number will cover while it rises.</summary>
    private static SKRect GetWay(SKPoint place, in Text text) =>
        SKRect.Create(place.X - text.Size.X / 2, place.Y - text.Size.Y / 2 - text.Rise, text.Size.X, text.Size.Y + text.Rise);

    private SKPoint KeepShown(SKPoint place, float width)
    {
        var room = width / 2 + EdgeRoom;
        return new SKPoint(Math.Clamp(place.X, shown.Left + room, Math.Max(shown.Left + room, shown.Right - room)), place.Y);
    }

    /// <param name="least">The first kind of numbers that may not be covered.</param>
    private bool IsFree(SKPoint place, Vector2 size, int least)
    {
        foreach (var text in texts)
            if (text.Priority / KindStep >= least && Covers(text, place, size))
                return false;

        return true;
    }

    /// <summary>Whether it does so now, or will: a new number rises faster than an older one, and so into it.</summary>
    private bool Covers(in Text text, SKPoint place, Vector2 size)
    {
        if (Math.Abs(text.Place.X - place.X) >= (text.Size.X + size.X) * 0.5f)
            return false;

        var age = Math.Min(1, (float)(Stage.Time.Now - text.Begin) / Life);
        var above = place.Y - text.Place.Y;
        var room = (text.Size.Y + size.Y) * 0.42f;
        return above + text.Rise * age * age < room && above + GetRise(text) > -room;
    }

    /// <summary>Takes away those that had their time already, when there are too many.</summary>
    private bool MakeRoom(int most)
    {
        var excess = texts.Count - most;
        var least = performanceSetting.DamageTextMinimumTime;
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

    private readonly record struct Text(Vector2 Size, string Amount, BattlePen.Lettering? Lettering, int Priority)
    {
        /// <summary>In the flat picture of the ground, where it began.</summary>
        public SKPoint Place { get; init; }

        public double Begin { get; init; }

        /// <summary>How far it rises.</summary>
        public float Rise { get; init; } = DamageTextManager.Rise;

        /// <summary>Who was hit, and for how much.</summary>
        public Transform? Owner { get; init; }

        public long Value { get; init; }

        /// <summary>The value that <see cref="Amount"/> says: it is written anew once a frame, however often somebody hits.</summary>
        public long Written { get; init; }

        /// <summary>When it was added to.</summary>
        public double Hit { get; init; }

        /// <summary>Whether it flies to the player's purse.</summary>
        public bool IsPaid { get; init; }
    }
}
