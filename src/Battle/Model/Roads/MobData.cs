namespace Vorn.Tiel.Host.GameData;

using System;
using System.Diagnostics.CodeAnalysis;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameRule.SpecialMob;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>A mob on its way to the tower. Host and clients step it alike; the record only says how it began.</summary>
public sealed partial class MobData : IDisposable, IScheduleHandler
{
    /// <summary>Who hasn't come any farther for so long stands.</summary>
    private const int StandingTick = 10000;

    private readonly SharedGameData shared;
    private MobSyncData data;
    private ISpecialMob? specialLogic;
    private int lastUpdateTick;
    private int farthestPos;
    private int farthestTick;

    public MobData(int key, MobSyncData data, SharedGameData shared, RoadData upper)
    {
        this.shared = shared;
        Upper = upper;
        Begin(key, data);
    }

    public delegate void MobDelegate(MobData mob);

    public delegate void SkillStartDelegate(MobData mob, int beginTick, int endTick, int skillTick);

    public delegate void SpecialMobEventDelegate(
        MobData mob,
        ISpecialMob? logic,
        SpecialMobEvent specialEvent,
        int eventTick,
        int arg1,
        int arg2
    );

    public delegate void SyncedDelegate(MobData mob, MobDiffData diff);

    /// <summary>A rule rewrote the mob's record.</summary>
    public event MobDelegate? OnChangedSyncData;

    public event SkillStartDelegate? OnSkillStart;
    public event SpecialMobEventDelegate? OnSpecialMobEvent;
    public event SyncedDelegate? OnSynced;

    public RoadData Upper { get; }
    public int SnMob { get; private set; }
    public ConstMob ConstMob { get; private set; }

    /// <summary>Hit points less the damage of all shots that are aimed and have not hit yet.</summary>
    public long PredictHp { get; set; }

    /// <summary>May fall below 0.</summary>
    public long Hp { get; set; }

    public int LastPos { get; private set; }

    /// <summary>From 0 at the start of the road up to the tower.</summary>
    public int Pos { get; private set; }

    public MobState MobState { get; private set; }

    /// <summary>When the blow at the tower falls; after that, when the mob ended.</summary>
    public int ExpireTick { get; private set; }

    /// <summary>Words that a boss keeps in the record.</summary>
    public long ExtraData { get; set; }
    public long ExtraData02 { get; set; }
    public long ExtraData03 { get; set; }

    public int Usn => data.Usn;
    public int IdMob => data.IdMob;
    public int Wave => data.Wave;
    public int ActiveTick => data.ActiveTick;
    public MobCreateType CreateType => (MobCreateType)data.CreateType;
    public int Spawner => data.Spawner;
    public int ScaleBp => data.ScaleBp;
    public long MaxHp => data.MaxHp;
    public int RewardMana => data.RewardMana + ConstMob.Mana;
    public int HpBp => (int)Math.Min(int.MaxValue, Hp * 10000 / Math.Max(1, GetMaxHp()));

    public MobSyncData GetSyncData() => data;

    public bool IsHostMode() => shared.HostMode;

    public ISpecialMob? GetSpecialLogic() => specialLogic;

    public long GetMaxHp() => data.MaxHp != 0 ? data.MaxHp : ConstMob.Hp;

    public static bool HasMobType(MobType mobType, int mobTypeSet) => (mobTypeSet & (1 << (int)mobType)) != 0;

    /// <summary>Worth aiming at: shots in flight will not kill it anyway.</summary>
    public bool IsValidAimTarget() => PredictHp >= 1 && IsValidFireTarget();

    public bool IsValidKeepTarget() => IsValidFireTarget();

    public bool IsValidFireTarget() =>
        Hp >= 1
        && shared.Tick >= data.ActiveTick
        && Pos >= 1
        && Pos < shared.MaxPos
        && MobState is MobState.Normal or MobState.TowerAttackCasting
        && !HasBuffType(BuffType.Immune);

    /// <summary>Whether the mob gets no farther, be it frozen, held by walls or pushed back again and again.</summary>
    public bool IsStanding() => shared.Tick - farthestTick >= StandingTick;

    /// <summary>Moves the mob without a push. Obstacles and bosses do so.</summary>
    public void SetPos(int pos) => Pos = pos;

    /// <summary>The boss of a new round swallows the mobs that are left.</summary>
    public void Consumed() => End(MobState.Consumed);

    public void Reversed() => End(MobState.Reversed);

    /// <summary>Where a view draws the mob between two steps.</summary>
    public int GetRenderPos(int currentTick)
    {
        if (specialLogic != null && specialLogic.GetRenderPos(currentTick, out var pos))
            return pos;

        return lastUpdateTick >= currentTick || MobState != MobState.Normal ? Pos : Pos + Speed * (currentTick - lastUpdateTick);
    }

    public void DoSpecialMobEvent(SpecialMobEvent specialEvent, int eventTick, int arg1, int arg2) =>
        OnSpecialMobEvent?.Invoke(this, specialLogic, specialEvent, eventTick, arg1, arg2);

    public void SkillStart(int beginTick, int endTick, int skillTick) => OnSkillStart?.Invoke(this, beginTick, endTick, skillTick);

    public void OnChangeSyncData() => OnChangedSyncData?.Invoke(this);

    public void Update()
    {
        if (lastUpdateTick >= shared.Tick)
            return;

        LastPos = Pos;
        if (Pos > farthestPos)
            (farthestPos, farthestTick) = (Pos, shared.Tick);
        UpdateState(shared.Tick, false);
        lastUpdateTick = shared.Tick;
    }

    public void OnDataMerged(MobDiffData diff) => OnSynced?.Invoke(this, diff);

    public void SaveLocalDataToSyncData(MobSyncData syncData)
    {
        syncData.PredictHp = PredictHp;
        syncData.Hp = Hp;
        syncData.LastPos = LastPos;
        syncData.Pos = Pos;
        syncData.UpdateTick = lastUpdateTick;
        syncData.MobState = (int)MobState;
        syncData.ExpireTick = ExpireTick;
        syncData.PushEndTick = pushEndTick;
        syncData.ExtraData = ExtraData;
        syncData.ExtraData02 = ExtraData02;
        syncData.ExtraData03 = ExtraData03;
        SaveStates(syncData);
    }

    /// <summary>Starts a mob's life, in a new object or in that of a mob that is gone.</summary>
    [MemberNotNull(nameof(data), nameof(ConstMob))]
    internal void Begin(int key, MobSyncData data)
    {
        this.data = data;
        SnMob = key;
        if (shared.HostMode && data.Usn == 0)
            data.Usn = shared.GetNewUsn();
        shared.Root?.AddScheduleHandler(ScheduleType.Mob, data.Usn, this);

        lastUpdateTick = data.UpdateTick;
        lastApplyBuffStateTick = 0;
        PredictHp = data.PredictHp;
        Hp = data.Hp;
        LastPos = data.LastPos;
        Pos = data.Pos;
        (farthestPos, farthestTick) = (Pos, Math.Max(data.ActiveTick, lastUpdateTick));
        MobState = (MobState)data.MobState;
        ExpireTick = data.ExpireTick;
        pushEndTick = data.PushEndTick;
        ConstMob = ConstLookup.Mob(shared.GameMode, data.IdMob, data.Wave, shared.IdBand);
        ExtraData = data.ExtraData;
        ExtraData02 = data.ExtraData02;
        ExtraData03 = data.ExtraData03;
        LoadStates();
        specialLogic = SpecialMobs.Create(this, lastUpdateTick);
        UpdateState(lastUpdateTick, true);
        Upper.ReportMobNew(this);
    }

    public void Dispose() => shared.Root?.RemoveScheduleHandler(ScheduleType.Mob, data.Usn, this);

    private void End(MobState state)
    {
        MobState = state;
        ExpireTick = shared.Tick;
    }

    private void UpdateState(int tick, bool init)
    {
        ApplyBuffState(tick);
        if (!init)
            specialLogic?.Update(tick);

        switch (MobState)
        {
            case MobState.Normal:
                Walk(tick);
                break;
            case MobState.TowerAttackCasting:
                if (ExpireTick >= 1 && shared.Tick >= ExpireTick)
                {
                    Upper.ReportMobAttack(this);
                    MobState = MobState.AttackFinished;
                }

                break;
            case > MobState.Reversed:
                throw new HostException("Invalid MobState", -75055);
        }
    }

    private void Walk(int tick)
    {
        Pos += Speed * (tick - lastUpdateTick);
        // A road still being built does not know its length.
        if (!Upper.IsInitialized || Pos < Upper.RoadDistance)
            return;

        MobState = MobState.TowerAttackCasting;
        Pos = Upper.RoadDistance;
        ExpireTick = shared.Tick + ConstMob.AtkHitTime;
    }

    void IScheduleHandler.HandleSchedule(ScheduleLocalData schedule)
    {
        switch (schedule.EventObj)
        {
            case SchedulePurpleHeartKingChangeStar:
                break;
            case SchedulePushMobs push:
                Upper.ReportPushMobs(this, push.Distance, push.Dir, push.Duration, push.StunDuration);
                break;
            default:
                HostLogger.Log(CommonData.Enum.LogLevel.Warning, $"Unhandled schedule message type. ({schedule.EventType})");
                break;
        }

        specialLogic?.HandleSchedule(schedule);
    }
}
