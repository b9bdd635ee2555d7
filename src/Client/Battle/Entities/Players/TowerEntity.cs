namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Shows a player's tower: hit points, skill, cool-down. What the player does with its skill shows before the host agrees.</summary>
public sealed partial class TowerEntity
    : HRDataEntityBehaviour<TowerData>,
        ITowerCardSlot,
        ITowerHPModel,
        IHasVFXPlayer,
        ISelectUnitListener
{
    /// <summary>Seconds before its return in which a fallen tower begins to shine.</summary>
    private const float ResurrectVfxSeconds = 2.6f;

    private readonly ReactiveProperty<int> hp = new();
    private readonly ReactiveProperty<int> hearts = new();
    private readonly ReactiveProperty<int> immuneTick = new();

    /// <summary>The hearts with which sudden death began; 0 before.</summary>
    private readonly ReactiveProperty<int> suddenDeathHp = new();
    private readonly ReactiveProperty<float> remainedResurrectionSec = new();
    private readonly ReactiveProperty<int> towerResurrectVFXTick = new();
    private readonly Subject<int> onDamaged = new();
    private readonly Subject<InnerEvent> onInnerEvent = new();

    [Inject]
    private IWorldObserver worldObserver = null!;

    [Inject]
    private ITickObserver tickObserver = null!;

    [Inject]
    private IPlayerCommand command = null!;

    [Inject]
    private IManaObserver manaObserver = null!;

    [Inject]
    private InGameModel inGameModel = null!;

    /// <summary>What of the tower its own controllers react to.</summary>
    public enum InnerEvent
    {
        Skill = 0,
        Hit = 1,
        Die = 2,
    }

    public TowerData? TowerData => Data;

    /// <summary>Whether the opponent keeps it from its skill, and from helping its units.</summary>
    public bool IsSilent => Data?.IsSilence(tickObserver.Tick) == true;

    /// <summary>None while disconnected.</summary>
    public ConstCard? ConstCard => Data?.ConstCard;

    public int Usn => Data?.Usn ?? 0;

    /// <summary>What units show that aim at the other tower for this one.</summary>
    public string TowerTargetVFXId { get; init; } = "";

    public ReadOnlyReactiveProperty<int> Hp => hp;

    /// <summary>How many blows it can take, as players see it. Side by side the first one ends the battle, whatever the host counts.</summary>
    public ReadOnlyReactiveProperty<int> Hearts => hearts;

    ReadOnlyReactiveProperty<int> ITowerHPModel.Hp => hearts;

    /// <summary>So many hearts have a place: one that is lost leaves it empty.</summary>
    public int MostHp =>
        Data is not { } data ? 0
        : data.RuleType == RuleType.Coop ? 1
        : Math.Max(data.Hp, data.GetSyncData().MaxHp);

    public ReadOnlyReactiveProperty<int> ImmuneTick => immuneTick;

    /// <summary>Seconds until a fallen tower stands again.</summary>
    public ReadOnlyReactiveProperty<float> RemainedResurrectionSec => remainedResurrectionSec;

    public Observable<int> OnDamaged => onDamaged;

    public Observable<InnerEvent> OnInnerEvent => onInnerEvent;

    public int CardId => Id;

    public int Level => Data?.Lv ?? 0;

    public bool SpecialRuneEquipped { get; private set; }

    public int Grade => ConstCard?.Grade ?? 0;

    public Vector3 FloatingUIOffset { get; } = Vector3.UnitY;

    public VFXPlayer? VFXPlayer { get; private set; }

    Observable<int> ITowerHPModel.OnSuddenDeath => suddenDeathHp.Where(static hp => hp > 0);

    TowerEntity ITowerCardSlot.TowerEntity => this;

    /// <summary>Whether its side's giant was pushed all the way back to it.</summary>
    private bool HasGiantBeforeIt =>
        worldObserver.GetBoss(Faction) is { } giant && giant.Position + giant.BodyRadius >= ConstCommon.road_distance_push_mode;

    /// <summary>In sudden death one heart decides, however many are left.</summary>
    private bool HasLostLastRound => hp.Value < suddenDeathHp.Value;

    protected override bool UseTimeLine => true;

    protected override bool UseSyncValue => true;

    /// <summary>The time at which the last blow falls of which it knows.</summary>
    public double ThreatenedUntil { get; private set; }

    /// <summary>Somebody winds up to strike it.</summary>
    public void Threaten(float seconds)
    {
        ThreatenedUntil = Stage.Time.Now + seconds;
        VFXPlayer?.Play(HostRenderConst.TowerThreatVFXId, VFXPlayerParameter.Empty);
    }

    /// <summary>Sudden death begins.</summary>
    public void OnSuddenDeath() => suddenDeathHp.Value = hp.Value;

    public void OnGameEnd(RuleType ruleType, bool win)
    {
        if (!win && (HasLostLastRound || (ruleType == RuleType.Push && HasGiantBeforeIt)))
        {
            hearts.Value = 0;
            onInnerEvent.OnNext(InnerEvent.Die);
        }

        GetController<TowerAnimatorController>()?.OnGameEnd(ruleType, win);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        this.AddSyncValue(skillCost);
        this.AddSyncValue(nextSkillTick);
        BelialTowerSkill = Object.GetComponent<IBelialTowerSkill>();
        MedbSpRuneAbility = Object.GetComponent<IMedbSpRuneAbility>();
        VFXPlayer = Object.GetComponentInChildren<VFXPlayer>(true);
    }

    protected override void OnBegin()
    {
        base.OnBegin();
        towerResurrectVFXTick
            .Where(static tick => tick > 0)
            .Subscribe(_ => VFXPlayer?.Play("Tower_Resurrect", VFXPlayerParameter.Empty))
            .DisposeOnEnd(this);
    }

    protected override void OnConnected(TowerData data)
    {
        base.OnConnected(data);
        UpdateResurrection(tickObserver.Tick);
        this.Hear<HREventOnSyncScheduleData>().DisposeOnDisconnect(this);
        (hp.Value, hearts.Value) = (data.Hp, CountHearts(data));
        ConnectSkill(data);
        SpecialRuneEquipped = data.Upper.HasSpecialRune(data.IdTower);
        if (GetController<INatalisTowerInfo>() != null)
            this.Hear<HREventRefreshUnit>().DisposeOnDisconnect(this);
        OnSynced(data, null);
        data.OnSynced += OnSynced;
    }

    protected override void OnDisconnected(TowerData data)
    {
        base.OnDisconnected(data);
        data.OnSynced -= OnSynced;
        nextSkillTick.SetHostValue(0);
        towerResurrectVFXTick.Value = 0;
        suddenDeathHp.Value = 0;
        (requireSelectUnit, SpecialRuneEquipped) = (false, false);
    }

    protected override void OnTick(int tick)
    {
        base.OnTick(tick);
        UpdateSkill(tick);
        UpdateResurrection(tick);
        immuneTick.Value = Data?.ImmuneTick ?? 0;
    }

    /// <param name="diff">None when nothing is new but that somebody looks.</param>
    private void OnSynced(TowerData data, TowerDiffData? diff)
    {
        try
        {
            UpdateResurrection(tickObserver.Tick);
            var before = hp.Value;
            if (before != data.Hp)
            {
                var left = CountHearts(data);
                onInnerEvent.OnNext(left < 1 ? InnerEvent.Die : InnerEvent.Hit);
                (hp.Value, hearts.Value) = (data.Hp, left);
                if (data.Hp < before)
                {
                    VFXPlayer?.Play(HostRenderConst.TowerStruckVFXId, VFXPlayerParameter.FireForget);
                    onDamaged.OnNext(data.Hp);
                }
            }

            SyncSkill(data);
        }
        catch (Exception e)
        {
            HrLogger.e($"-76450|{e}");
        }
    }

    private static int CountHearts(TowerData data) =>
        data.RuleType != RuleType.Coop ? data.Hp
        : data.Hp < data.GetSyncData().MaxHp ? 0
        : 1;

    private void UpdateResurrection(int tick)
    {
        if (Data is not { Hp: <= 0 } data)
            return;

        var left = Math.Max(0, HrUtility.GetSecondsFromTick(data.ResurrectionTick - tick));
        remainedResurrectionSec.Value = left;
        if (left <= ResurrectVfxSeconds)
            towerResurrectVFXTick.Value = data.ResurrectionTick;
    }
}
