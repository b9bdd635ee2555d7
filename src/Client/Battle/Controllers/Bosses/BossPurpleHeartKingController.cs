namespace Vorn.Tiel.HostRender.Controller;

using global::System.Threading.Tasks;
using Google.Protobuf;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.GameRule.SpecialMob;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.View;

/// <summary>Shows the star of the heart king or queen, whom it will be thrown at, and the throw.</summary>
public sealed class BossPurpleHeartKingController : BossController
{
    private const string TargetingVFXId = "Boss_Heart_Notice";

    private StarMark? mark;
    private int shotTick;
    private int shotStar;
    private int hitTick;
    private int target;

    public override void OnAwake()
    {
        base.OnAwake();
        mark = Object.GetComponent<StarMark>();
        Mob.State.Subscribe(_ => ShowStar()).DisposeOnDestroy(this);
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        ShowStar();
        if (shotTick == 0 || tick < shotTick)
            return;

        Shoot().FireAndForget();
        shotTick = 0;
    }

    public override void End()
    {
        base.End();
        shotTick = 0;
        mark?.Show(0);
    }

    protected override void OnSchedule(IMessage? schedule, int tick, int destUsn, FactionType faction)
    {
        if (schedule is not SchedulePurpleHeartKingCombine combine || faction != Mob.Faction || combine.SnMob != Mob.MobSn)
            return;

        PlayOnCell(TargetingVFXId, combine.CellIndex, faction);
        (shotTick, shotStar, target, hitTick) = (combine.ShotTick, combine.SrcStar, combine.CellIndex, tick);
    }

    /// <summary>A star that is gone leaves the last one there.</summary>
    private void ShowStar()
    {
        var star = Mob.SpecialMob switch
        {
            BossPurpleHeartKing king => king.Star,
            BossPurpleHeartQueen queen => queen.Star,
            _ => 0,
        };
        if (!Mob.Valid())
            mark?.Show(0);
        else if (star != 0)
            mark?.Show(star);
    }

    private async Task Shoot()
    {
        if (WorldObserver.FindCell(target, Mob.Faction) is not { } cell)
            return;

        var star = shotStar;
        var projectile = await WorldObserver.ProjectileFactory.CreateProjectileWithTick(
            Mob.BossProjId,
            Mob.GetAnchorNode(AnchorType.Hit, 0).Transform.Position,
            cell.Position,
            0,
            hitTick,
            0,
            null,
            null,
            Mob.Faction,
            true
        );
        projectile?.Object.GetComponent<StarMark>()?.Show(star);
    }
}
