namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using global::System.Threading.Tasks;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Platform;

/// <summary>Shows a mob. Its id is the mob's kind.</summary>
public class MobEntity : HRDataEntityBehaviour<MobData>, IHPPresenterModel, IHasAnimatorSpeed, IBuffChecker, IFloatingUIAttachable
{
    private readonly ReactiveProperty<long> hp = new();
    private readonly ReactiveProperty<float> hpRatio = new();
    private readonly ReactiveProperty<int> state = new(-1);
    private readonly ReactiveProperty<float> speed = new(1);
    private readonly ReactiveProperty<EHPVisibleType> visibleHPType = new();
    private readonly ReactiveProperty<int> weak = new();
    private readonly ReactiveProperty<int> brittle = new();
    private readonly ReactiveProperty<bool> isWeak = new();
    private readonly ReactiveProperty<bool> strong = new();
    private Animator? animator;

    [Inject]
    private IWorldObserver worldObserver = null!;

    [Inject]
    private HitNumbers? hitNumbers;

    public MobData? MobData => Data;

    public int Usn => Data?.Usn ?? 0;

    /// <summary>The largest number without data.</summary>
    public int ActiveTick => Data?.ActiveTick ?? int.MaxValue;

    public int MobSn { get; private set; }

    /// <summary>As shown.</summary>
    public long Hp => hp.Value;

    public ReadOnlyReactiveProperty<long> HpValue => hp;

    /// <summary>How far along the road it is shown.</summary>
    public int Position { get; private set; }

    /// <summary>Its lane, from one edge of the road (0) to the other (1).</summary>
    public float HorizontalOffset { get; private set; } = RoadViewData.CentreLane;

    public float Size { get; private set; }

    /// <summary>A <see cref="MobState"/>, or -1 before it has one.</summary>
    public ReadOnlyReactiveProperty<int> State => state;

    public ReadOnlyReactiveProperty<bool> IsWeak => isWeak;

    public MobCreateType CreateType => Data?.CreateType ?? MobCreateType.Rule;

    public bool IsBoss => Data is { ConstMob.MobType: MobType.Boss };

    public bool Pushing => throw new NotImplementedException();

    public int BodyRadius => Data?.ConstMob.BodyRadius ?? 0;

    public int AvoidanceDistance => throw new NotImplementedException();

    public ISpecialMob? SpecialMob => Data?.GetSpecialLogic();

    public ReadOnlyReactiveProperty<float> HPRate => hpRatio;

    public ReadOnlyReactiveProperty<EHPVisibleType> Visible => visibleHPType;

    public ReadOnlyReactiveProperty<int> Weak => weak;

    public ReadOnlyReactiveProperty<int> Brittle => brittle;

    public ReadOnlyReactiveProperty<bool> Strong => strong;

    public ReadOnlyReactiveProperty<float> Speed => speed;

    public bool IsValid => Data is { Hp: > 0, MobState: not MobState.Consumed };

    /// <summary>Where texts over it belong.</summary>
    public Vector3 FloatingUIOffset { get; init; } = new(0, 0.9f, 0);

    /// <summary>The part of the road's width that its body takes.</summary>
    public float BodySize { get; init; } = 0.6f;

    /// <summary>Until this tick nothing else turns it.</summary>
    public int RotationLockTick { get; set; }

    protected override bool UseTimeLine => true;

    public void Setup(int mobSn, int mobId, long maxHp, FactionType faction)
    {
        Setup(faction, mobId);
        (MobSn, hp.Value) = (mobSn, maxHp);
        HorizontalOffset = RoadViewData.CentreLane + (Random.Shared.NextSingle() - 0.5f) * (1 - BodySize);
    }

    public void SetBodyScale(float scale) => Size = BodySize * scale;

    /// <summary>Whether it still walks.</summary>
    public bool Valid() =>
        IsConnected && (MobState)state.Value is not (MobState.Died or MobState.Consumed or MobState.AttackFinished or MobState.Reversed);

    public bool CheckBuff(BuffType buffType) => Data?.HasBuffType(buffType) == true;

    public bool CheckProjBuff(BuffType buffType) => false;

    public Task<ProjectileEntity?> Shoot(int projId, SceneObject target, int hitTick, FactionType faction) =>
        throw new NotImplementedException();

    /// <summary>It has left the battle. What is dead falls before it is gone.</summary>
    public void Leave()
    {
        bool isDead = Data?.Hp <= 0;
        Disconnect();
        visibleHPType.Value = EHPVisibleType.Invisible;
        if (isDead && IsRunning)
            animator?.SetTrigger(AnimTrigger.Die);
        else
            End();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        animator = Object.GetComponent<Animator>();
        Object.GetComponent<FBXEventReceiver>()?.OnDeactivate.Subscribe(_ => End()).DisposeOnDestroy(this);
    }

    protected override void OnConnected(MobData data)
    {
        base.OnConnected(data);
        SetHp(data);
        data.OnAttacked += OnAttacked;
        data.OnDotDamaged += OnDotDamaged;
        data.OnHealed += OnHealed;
    }

    protected override void OnDisconnected(MobData data)
    {
        base.OnDisconnected(data);
        data.OnAttacked -= OnAttacked;
        data.OnDotDamaged -= OnDotDamaged;
        data.OnHealed -= OnHealed;
        (state.Value, RotationLockTick) = (-1, 0);
    }

    protected override void OnBegin()
    {
        base.OnBegin();
        Object.SetActive(true);
        animator?.SetTrigger(
            IsBoss ? AnimTrigger.SpawnBoss
            : CreateType == MobCreateType.Rule ? AnimTrigger.Spawn
            : AnimTrigger.SpawnOpponent
        );
    }

    protected override void OnTick(int tick)
    {
        base.OnTick(tick);
        if (Data is not { } data)
            return;

        Position = data.GetRenderPos(tick);
        if (worldObserver.GetRoadViewData(Faction)?.GetWorldPosition(Position, HorizontalOffset, out var place, out var forward) == true)
        {
            Transform.Position = place;
            Transform.LookAlong(forward);
        }

        if (!IsRunning)
            Begin();
        if (tick >= data.ActiveTick)
            visibleHPType.Value = EHPVisibleType.Visible;
        state.Value = (int)data.MobState;
        isWeak.Value = data.WeakCnt > 0;
        weak.Value = data.WeakCnt;
        brittle.Value = data.BrittleCnt;
        SetHp(data);
    }

    private void SetHp(MobData data)
    {
        hp.Value = Math.Max(0, data.Hp);
        hpRatio.Value = Math.Clamp(data.Hp / (float)Math.Max(1, data.GetMaxHp()), 0, 1);
    }

    private void OnAttacked(MobData data, ConstProjectile? constProj, long damage, bool critical, bool instantDeath) =>
        hitNumbers?.Show(Transform.Position + FloatingUIOffset, damage, critical, constProj?.IdCard ?? 0);

    private void OnDotDamaged(MobData data, int damage, BuffType buffType) =>
        hitNumbers?.Show(Transform.Position + FloatingUIOffset, damage, false, 0);

    private void OnHealed(MobData data, long heal, bool dot) => SetHp(data);
}
