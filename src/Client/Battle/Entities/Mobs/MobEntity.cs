namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using global::System.Threading.Tasks;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Platform;

/// <summary>Shows a mob. Its id is the mob's kind.</summary>
public class MobEntity : HRDataEntityBehaviour<MobData>, IHPPresenterModel, IHasAnimatorSpeed, IBuffChecker, IFloatingUIAttachable
{
    public MobData? MobData => Data;

    public int Usn => Data?.Usn ?? 0;

    /// <summary>The largest number without data.</summary>
    public int ActiveTick => Data?.ActiveTick ?? int.MaxValue;

    public int MobSn => throw new NotImplementedException();

    /// <summary>As shown.</summary>
    public long Hp => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<long> HpValue => throw new NotImplementedException();

    /// <summary>How far along the road it is shown.</summary>
    public int Position => throw new NotImplementedException();

    /// <summary>Its lane, from one edge of the road (0) to the other (1).</summary>
    public float HorizontalOffset => throw new NotImplementedException();
    public float Size => throw new NotImplementedException();

    /// <summary>A <see cref="MobState"/>, or -1 before it has one.</summary>
    public ReadOnlyReactiveProperty<int> State => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<bool> IsWeak => throw new NotImplementedException();
    public MobCreateType CreateType => throw new NotImplementedException();
    public bool IsBoss => throw new NotImplementedException();
    public bool Pushing => throw new NotImplementedException();
    public int BodyRadius => throw new NotImplementedException();
    public int AvoidanceDistance => throw new NotImplementedException();
    public ISpecialMob? SpecialMob => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<float> HPRate => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<EHPVisibleType> Visible => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> Weak => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> Brittle => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<bool> Strong => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<float> Speed => throw new NotImplementedException();
    public bool IsValid => throw new NotImplementedException();
    public Vector3 FloatingUIOffset => throw new NotImplementedException();

    /// <summary>Until this tick nothing else turns it.</summary>
    public int RotationLockTick { get; set; }

    protected override bool UseTimeLine => true;

    public void Setup(int mobSn, int mobId, long maxHp, FactionType faction) => throw new NotImplementedException();

    public void SetBodyScale(float scale) => throw new NotImplementedException();

    /// <summary>Whether it still walks.</summary>
    public bool Valid() => throw new NotImplementedException();

    public bool CheckBuff(BuffType buffType) => throw new NotImplementedException();

    public bool CheckProjBuff(BuffType buffType) => throw new NotImplementedException();

    public Task<ProjectileEntity?> Shoot(int projId, SceneObject target, int hitTick, FactionType faction) =>
        throw new NotImplementedException();
}
