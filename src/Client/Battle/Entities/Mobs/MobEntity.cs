namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>A mob came into another state, as it is shown.</summary>
public readonly record struct MobEntityStateChanged(MobEntity MobEntity, byte MobState);

/// <summary>Shows a mob. Its id is the mob's kind. It stands at its place before it is seen, and it may fall after it has died.</summary>
public partial class MobEntity : HRDataEntityBehaviour<MobData>, IHPPresenterModel, IHasAnimatorSpeed, IBuffChecker, IFloatingUIAttachable
{
    private const int NoState = -1;

    private readonly ReactiveProperty<long> hp = new();
    private readonly ReactiveProperty<float> hpRatio = new();
    private readonly ReactiveProperty<int> state = new(NoState);
    private readonly ReactiveProperty<float> speed = new(1);
    private readonly ReactiveProperty<EHPVisibleType> visibleHPType = new();
    private readonly ReactiveProperty<int> weak = new();
    private readonly ReactiveProperty<int> brittle = new();
    private readonly ReactiveProperty<bool> isWeak = new();
    private readonly ReactiveProperty<bool> strong = new();
    private VFXPlayer? vfxPlayer;
    private VFXStatePlayer? vfxStatePlayer;
    private MobAnimatorController? animatorController;
    private long maxHp;

    [Inject]
    private IWorldObserver worldObserver = null!;

    [Inject]
    private ITickObserver tickObserver = null!;

    [Inject]
    private IGameQuery gameQuery = null!;

    [Inject]
    private PerformanceSetting performanceSetting = null!;

    [Inject]
    private DamageTextManager damageTextManager = null!;

    [Inject]
    private IInGameModel inGameModel = null!;

    [Inject]
    private VFXSystem vfxSystem = null!;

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

    /// <summary>The part of the road's width that its body takes.</summary>
    public float Size { get; private set; }

    /// <summary>A <see cref="MobState"/>, or -1 before it has one.</summary>
    public ReadOnlyReactiveProperty<int> State => state;

    public ReadOnlyReactiveProperty<bool> IsWeak => isWeak;

    public MobCreateType CreateType => Data?.CreateType ?? MobCreateType.Rule;

    /// <summary>Raid bosses don't count.</summary>
    public bool IsBoss => Data is { ConstMob.MobType: MobType.Boss };

    public bool IsRaidBoss => Data is { ConstMob.MobType: MobType.RaidBoss };

    public int BodyRadius => Data?.ConstMob.BodyRadius ?? 0;

    public int BossProjId => Data?.ConstMob.Boss?.IdProj ?? 0;

    public ISpecialMob? SpecialMob => Data?.GetSpecialLogic();

    public MobPositionController? PositionController { get; private set; }

    public ReadOnlyReactiveProperty<float> HPRate => hpRatio;

    public ReadOnlyReactiveProperty<EHPVisibleType> Visible => visibleHPType;

    public ReadOnlyReactiveProperty<int> Weak => weak;

    public ReadOnlyReactiveProperty<int> Brittle => brittle;

    public ReadOnlyReactiveProperty<bool> Strong => strong;

    public ReadOnlyReactiveProperty<float> Speed => speed;

    public bool IsValid => Data is { Hp: > 0, MobState: not MobState.Consumed };

    /// <summary>Until this tick nothing else turns it.</summary>
    public int RotationLockTick { get; set; }

    protected override bool UseTimeLine => true;

    public void Setup(int mobSn, int mobId, long maxHp, FactionType faction)
    {
        Setup(faction, mobId);
        (MobSn, hp.Value, this.maxHp) = (mobSn, maxHp, maxHp);
        var aside = LockPositionOffset ? 0 : Random.Shared.NextSingle() * (0.5f - Size * 0.5f);
        HorizontalOffset = RoadViewData.CentreLane + (Random.Shared.Next(100) <= 50 ? -aside : aside);
        state.Subscribe(this, static (s, mob) => MessageBroker.Default.Publish(new MobEntityStateChanged(mob, (byte)s))).DisposeOnEnd(this);
    }

    public void SetBodyScale(float scale)
    {
        foreach (var body in Bodies)
            body.Transform.LocalScale = new Vector3(scale);
        Size = (worldObserver.RuleType == RuleType.Coop ? CoopBodySize : BodySize) * scale;
    }

    /// <summary>Whether it still walks.</summary>
    public bool Valid() =>
        IsConnected && (MobState)state.Value is not (MobState.Died or MobState.Consumed or MobState.AttackFinished or MobState.Reversed);

    public bool CheckBuff(BuffType buffType) => Data?.HasBuffType(buffType) == true;

    public bool CheckProjBuff(BuffType buffType) => false;

    protected override void OnAwake()
    {
        base.OnAwake();
        vfxPlayer = Object.GetComponent<VFXPlayer>();
        vfxStatePlayer = Object.GetComponent<VFXStatePlayer>();
        vfxHit = vfxSystem.Object.GetComponentInChildren<VFXHit>(true);
        PositionController = GetController<MobPositionController>();
        animatorController = GetController<MobAnimatorController>();
        Object
            .GetComponentInChildren<FBXEventReceiver>(true)
            ?.OnDeactivate.Subscribe(_ =>
            {
                showDamageText = false;
                Object.SetActive(false);
            })
            .DisposeOnDestroy(this);
    }

    protected override void OnConnected(MobData data)
    {
        base.OnConnected(data);
        maxHp = data.GetMaxHp();
        isBarLocked = GetController<IMobHpBarLockUpdate>() is { Lock: true };
        SetHp(data.Hp, maxHp);
        PlanArrival(data);
        data.OnAttacked += OnAttacked;
        data.OnDotDamaged += OnDotDamaged;
        data.OnSkillStart += OnSkillStart;
        data.OnPush += OnPush;
        data.OnHealed += OnHealed;
        data.OnSkillAttacked += OnSkillAttacked;
        data.OnBombExplosion += OnBombExplosion;
        data.OnSpecialMobEvent += OnSpecialMobEvent;
        if (GetController<BossPushController>() != null)
            this.Hear<HREventGameEnd>().DisposeOnDisconnect(this);
    }

    protected override void OnDisconnected(MobData data)
    {
        base.OnDisconnected(data);
        data.OnAttacked -= OnAttacked;
        data.OnDotDamaged -= OnDotDamaged;
        data.OnSkillStart -= OnSkillStart;
        data.OnPush -= OnPush;
        data.OnHealed -= OnHealed;
        data.OnSkillAttacked -= OnSkillAttacked;
        data.OnBombExplosion -= OnBombExplosion;
        data.OnSpecialMobEvent -= OnSpecialMobEvent;
        (MobSn, Position, lastUpdateTick, pushData) = (0, 0, 0, default);
        (skillState, fixedSpeed, RotationLockTick, turn) = (false, -1, 0, default);
        (state.Value, speed.Value, visibleHPType.Value) = (NoState, 1, EHPVisibleType.Invisible);
    }

    protected override void OnBegin()
    {
        base.OnBegin();
        Object.SetActive(true);
    }

    protected override void OnEnd()
    {
        base.OnEnd();
        visibleHPType.Value = EHPVisibleType.Invisible;
        showDamageText = true;
        Object.SetActive(false);
        ClearBadges();
        Array.Clear(lastDmgTxtTick);
        isWeak.Value = false;
    }

    private void ClearBadges() => (weak.Value, brittle.Value, strong.Value) = (0, 0, false);

    /// <summary>Some that nobody can kill have more than the most.</summary>
    private void SetHp(long hp, long maxHp) => (this.hp.Value, hpRatio.Value) = (hp, Math.Clamp(hp / (float)Math.Max(1, maxHp), 0, 1));
}
