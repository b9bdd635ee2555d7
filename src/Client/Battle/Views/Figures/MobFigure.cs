namespace Vorn.Tiel.HostRender.View;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform.Look;

/// <summary>A mob with what is left of its hit points over its head.</summary>
public sealed class MobFigure : BattleFigure
{
    private MobEntity? mob;

    public override float Size =>
        mob?.MobData?.ConstMob.MobType switch
        {
            MobType.Big => 0.95f,
            MobType.Boss => 1.5f,
            MobType.RaidBoss => 2.2f,
            _ => 0.68f,
        };

    public override float Frost => mob!.CheckBuff(BuffType.Freeze) ? 0.55f : 0;

    public override void PaintBars(BattlePen pen)
    {
        float share = mob!.HPRate.CurrentValue;
        if (mob.Visible.CurrentValue == EHPVisibleType.Invisible || share >= 1)
            return;

        var (width, height) = mob.IsBoss ? (170f, 24f) : (64f, 13f);
        var hue = mob.Faction == FactionType.Ally ? Theme.Good : Theme.Bad;
        pen.Bar(pen.Foot.X, pen.Foot.Y - Unit * 1.75f, width, height, share, hue);
    }

    protected override void OnWake()
    {
        base.OnWake();
        mob = Object.GetComponent<MobEntity>();
    }
}
