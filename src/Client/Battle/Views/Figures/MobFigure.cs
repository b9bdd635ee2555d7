namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Texts;

/// <summary>A mob with what is left of its hit points over its head. It gives way to hits.</summary>
public sealed class MobFigure : BattleFigure
{
    private const float PunchSeconds = 0.12f;

    /// <summary>Two frames.</summary>
    private const float FlashSeconds = 0.034f;

    /// <summary>A mob under steady fire doesn't tremble all the time.</summary>
    private const float SecondsBetweenPunches = 0.3f;
    private const float DrainSeconds = 0.6f;
    private const float BadgeSize = 34;
    private const int MostBadges = 2;
    private const float BossBarWidth = 190;
    private const float BarRoom = 24;

    /// <summary>From over the head to under the feet.</summary>
    private const float BarSeconds = 0.15f;

    /// <summary>In metres.</summary>
    private const float HalfBoard = 2.8f;

    /// <summary>In halves of a cell of its size.</summary>
    private const float BodyWidth = 1.8f;
    private const float BodyHeight = 1.9f;

    private const float StepSeconds = 0.12f;
    private const float BlowSeconds = 0.07f;
    private static readonly SKColor Spent = new(0xFFA9A5C4);
    private static readonly Vector3 BeforeTower = new(-0.42f, 0, -0.06f);

    private MobEntity mob = null!;
    private MobState lastState;
    private double arrivedAt;
    private double struckAt;
    private long lastHp;
    private double punchedAt;
    private double shownAt;
    private EHPVisibleType lastVisible;
    private string bossHp = "";
    private double barSeenAt = double.NegativeInfinity;

    /// <summary>0 over the head, 1 under the feet.</summary>
    private float barUnder;

    /// <summary>Who strikes at the tower steps before it, where it is seen.</summary>
    public override Vector3 Place
    {
        get
        {
            var state = (MobState)mob.State.CurrentValue;
            if (state != lastState)
            {
                lastState = state;
                if (state == MobState.TowerAttackCasting)
                    arrivedAt = Stage.Time.Now;
                else if (state == MobState.AttackFinished)
                    struckAt = Stage.Time.Now;
            }

            return state is MobState.TowerAttackCasting or MobState.AttackFinished && !mob.LockPositionOffset
                ? Transform.Position + BeforeTower * Math.Min(1, (float)(Stage.Time.Now - arrivedAt) / StepSeconds)
                : Transform.Position;
        }
    }

    /// <summary>Raid bosses stay where mobs come in.</summary>
    public override bool IsBehind => mob.IsRaidBoss;

    public override float Frost => mob.CheckBuff(BuffType.Freeze) ? 0.9f : 0;

    public override SKColor Tint => IsBeaten ? Spent : SKColors.White;

    /// <summary>A boss who dies during his skill stands until it is over, and has nothing left but that.</summary>
    private bool IsBeaten => mob.Data is { MobState: MobState.Died } && (MobState)mob.State.CurrentValue != MobState.Died;

    protected override Pose Pose
    {
        get
        {
            var pose = base.Pose;
            var since = Stage.Time.Now - punchedAt;
            return since > PunchSeconds ? pose
                : since > FlashSeconds ? pose with { Squash = pose.Squash * 0.9f }
                : pose with { Squash = pose.Squash * 0.84f, Tint = 0.8f };
        }
    }

    /// <summary>Who has struck is gone with the blow. Those who can't leave the middle of the road have other things to do.</summary>
    private bool HasStruck =>
        (MobState)mob.State.CurrentValue == MobState.AttackFinished && !mob.LockPositionOffset && Stage.Time.Now - struckAt > BlowSeconds;

    public override void PaintGround(BattlePen pen)
    {
        if (HasStruck)
            return;

        Stand(pen);
        base.PaintGround(pen);
    }

    public override void PaintBody(BattlePen pen)
    {
        if (HasStruck)
            return;

        Stand(pen);
        if (mob.Hp != lastHp)
            TakeHp(mob.Hp);
        base.PaintBody(pen);
    }

    public override void PaintBars(BattlePen pen)
    {
        var visible = mob.Visible.CurrentValue;
        if (visible != lastVisible)
            (lastVisible, shownAt) = (visible, Stage.Time.Now);
        if (visible == EHPVisibleType.Invisible || mob.HideHpBar || IsBeaten)
            return;

        // it fills when a boss shows it for the first time
        var share = mob.HPRate.CurrentValue;
        if (visible == EHPVisibleType.TweenVisible)
            share *= Math.Min(1, (float)(Stage.Time.Now - shownAt) / DrainSeconds);
        var (width, height) = mob.HPBarType switch
        {
            EHPUIType.Boss => (BossBarWidth, 34f),
            EHPUIType.Big => (84f, 15f),
            _ => (64f, 13f),
        };
        var hue =
            mob.HPBarType == EHPUIType.Boss ? Theme.Bad
            : mob.Faction == FactionType.Ally ? Theme.Good
            : Theme.Bad;
        Stand(pen);
        var y = GetBarHeight(pen);
        var x = pen.KeepShown(pen.Foot.X, width + 16);
        if (mob.HPBarType != EHPUIType.Boss && !pen.HasRoomForBar(x, y))
            return;

        pen.Bar(x, y, width, height, Math.Min(1, share), hue);
        PaintBadges(pen, x + width / 2, y);
    }

    public override void PaintNumbers(BattlePen pen)
    {
        if (mob is { HPBarType: EHPUIType.Boss, HideHpBar: false, Visible.CurrentValue: not EHPVisibleType.Invisible } && !IsBeaten)
        {
            Stand(pen);
            pen.Write(bossHp, pen.KeepShown(pen.Foot.X, BossBarWidth + 16), GetBarHeight(pen), BattlePen.Lettering.Small);
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        mob = Object.GetComponent<MobEntity>()!;
    }

    /// <summary>Nobody is cut off by the picture's edge, or by the plates at the top.</summary>
    private void Stand(BattlePen pen)
    {
        var highest = pen.IsBelowPlates(pen.Foot.Y) ? pen.CeilingOver(pen.Foot.Y) + Unit * BodyHeight : float.MinValue;
        pen.Foot = new SKPoint(pen.KeepShown(pen.Foot.X, Unit * BodyWidth), Math.Max(pen.Foot.Y, highest));
    }

    /// <summary>Over its head, or under its feet where there is no room above: a boss's bar would lie on the units that he passes.</summary>
    private float GetBarHeight(BattlePen pen)
    {
        var isBoss = mob.HPBarType == EHPUIType.Boss;
        var over = pen.Foot.Y - Unit * (isBoss ? 2.15f : 1.75f);
        var isPassingUnits = isBoss && Math.Abs(pen.Foot.X - pen.Shown.MidX) < HalfBoard * BattlePen.Metre;
        var isUnder = mob.IsRaidBoss || isPassingUnits || over - BarRoom < pen.CeilingOver(pen.Foot.Y);

        var way = Math.Min(1, (float)(Stage.Time.Now - barSeenAt) / BarSeconds);
        barSeenAt = Stage.Time.Now;
        barUnder = isUnder ? Math.Min(1, barUnder + way) : Math.Max(0, barUnder - way);
        return float.Lerp(over, pen.Foot.Y + BarRoom, barUnder);
    }

    private void TakeHp(long hp)
    {
        if (hp < lastHp && Stage.Time.Now - punchedAt > SecondsBetweenPunches)
            punchedAt = Stage.Time.Now;
        lastHp = hp;
        if (mob.HPBarType == EHPUIType.Boss)
            bossHp = Numerals.Write(Math.Max(0, hp));
    }

    /// <summary>A second one says that something lies on it more than once.</summary>
    private void PaintBadges(BattlePen pen, float x, float y)
    {
        for (var i = Math.Min(MostBadges, mob.Weak.CurrentValue); i > 0; i--)
            pen.Pen.Icon(Icons.Down, x += BadgeSize * 0.6f, y, BadgeSize, Theme.Bad.Base);
        for (var i = Math.Min(MostBadges, mob.Brittle.CurrentValue); i > 0; i--)
            pen.Pen.Icon(Icons.Target, x += BadgeSize * 0.6f, y, BadgeSize, Theme.Bad.Base);
        if (mob.Strong.CurrentValue)
            pen.Pen.Icon(Icons.Up, x + BadgeSize * 0.6f, y, BadgeSize, Theme.Good.Base);
    }
}
