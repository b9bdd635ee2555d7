namespace Vorn.Tiel.HostRender.Controller;

using global::System.Collections.Generic;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>Draws breath for an awakened attack, then fires all its shots one after the other, spread like a fan.</summary>
public class AwakenAttackController : UnitController, IAwakenController
{
    private readonly List<ProjectileEntity> volley = [];
    private readonly List<float> rolls = [];
    private TargetType attackTargetType;
    private TargetType projTargetType;

    /// <summary>The shot that the volley stands for, 0 for none.</summary>
    private int projSn;

    /// <summary>When the volley leaves; 0 until the unit has begun to draw breath.</summary>
    private int shootTick;

    [Inject]
    private ITickObserver tickObserver = null!;

    public bool AwakenAttackOverride => true;

    /// <summary>From one end of the fan to the other, in degrees.</summary>
    public float ProjectileRoll { get; init; } = 120;

    public int ShootNodeTag { get; init; }

    /// <summary>Played while it draws breath.</summary>
    public string ShootVFX { get; init; } = "";

    /// <summary>In seconds.</summary>
    public float ShootVFXDuration { get; init; }

    /// <summary>From one shot to the next.</summary>
    public int ShootDelayTick { get; init; }

    public virtual void OnAwaken(int awakenStartTick, int awakenEndTick) { }

    public void OnAim(UnitData unit, int projSn, TargetType atkTargetType, TargetType projTargetType)
    {
        if (volley.Count > 0)
            Shoot(attackTargetType, this.projTargetType);
        (this.projSn, attackTargetType, this.projTargetType, shootTick) = (projSn, atkTargetType, projTargetType, 0);
    }

    /// <summary>Both sides count their shots from 1, so that the number alone doesn't say whose it is.</summary>
    public void OnProjCreated(ProjectileEntity proj)
    {
        if (projSn != 0 && proj.RefSn == projSn && proj.Faction == Unit!.Faction)
            volley.Add(proj);
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (volley.Count == 0)
            return;

        if (shootTick == 0)
        {
            Hold(ShootVFX, true);
            shootTick = tickObserver.Tick + HrUtility.GetTickFromSeconds(ShootVFXDuration);
        }

        if (shootTick < tick)
            Shoot(
                attackTargetType == TargetType.None ? TargetType.Mob : attackTargetType,
                projTargetType == TargetType.None ? TargetType.Pos : projTargetType
            );
    }

    /// <summary>What is left of a volley goes to others, and isn't for the next unit to shoot.</summary>
    public override void End()
    {
        base.End();
        volley.Clear();
        projSn = 0;
    }

    private void Shoot(TargetType attackTargetType, TargetType projTargetType)
    {
        if (rolls.Count != volley.Count)
        {
            rolls.Clear();
            for (var i = 0; i < volley.Count; i++)
                rolls.Add(ProjectileRoll / volley.Count * i - ProjectileRoll / 2);
        }

        HrUtility.Shuffle(rolls);
        for (var i = 0; i < volley.Count; i++)
            Unit!.ShootProj(volley[i], tickObserver.Tick + ShootDelayTick * i, ShootNodeTag, attackTargetType, projTargetType, rolls[i], 0);
        volley.Clear();
    }
}
