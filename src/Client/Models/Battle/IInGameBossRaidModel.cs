namespace Vorn.Tiel.Model;

using System;
using Google.Protobuf;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule.SpecialMob;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.System;

/// <summary>The boss of a raid: its hit points, and how far the players have come with it.</summary>
public interface IInGameBossRaidModel
{
    ReadOnlyReactiveProperty<long> HP { get; }
    long MaxHP { get; }

    /// <summary>Hit points with which the second phase begins.</summary>
    long Phase02Hp { get; }

    /// <summary>Hit points with which the third phase begins.</summary>
    long Phase03Hp { get; }

    /// <summary>1 to 3; 0 before the boss is there.</summary>
    int CurrentPhase { get; }

    /// <summary>Phases that are behind the players.</summary>
    int CompletePhase { get; }
    ReadOnlyReactiveProperty<bool> IsBossMobReady { get; }
    ReadOnlyReactiveProperty<bool> IsBossWeak { get; }
}

/// <inheritdoc cref="IInGameBossRaidModel"/>
public sealed class InGameBossRaidModel : IInGameBossRaidModel, IHREventListener, IDisposable
{
    private readonly IWorldObserver worldObserver;
    private readonly ReactiveProperty<long> hp = new();
    private readonly ReactiveProperty<bool> isBossMobReady = new();
    private readonly ReactiveProperty<bool> isBossWeak = new();
    private readonly CompositeDisposable disposable = [];

    public InGameBossRaidModel(IWorldObserver worldObserver)
    {
        this.worldObserver = worldObserver;
        HREventSystem.Instance?.Register<HREventRaidBossSpawned>(this).AddTo(disposable);
    }

    public ReadOnlyReactiveProperty<long> HP => hp;

    public long MaxHP { get; private set; }

    public long Phase02Hp { get; private set; }

    public long Phase03Hp { get; private set; }

    public int CurrentPhase =>
        MaxHP <= 0 ? 0
        : hp.Value > Phase02Hp ? 1
        : hp.Value > Phase03Hp ? 2
        : 3;

    public int CompletePhase =>
        MaxHP <= 0 ? 0
        : hp.Value <= 0 ? 3
        : hp.Value <= Phase03Hp ? 2
        : hp.Value <= Phase02Hp ? 1
        : 0;

    public ReadOnlyReactiveProperty<bool> IsBossMobReady => isBossMobReady;

    public ReadOnlyReactiveProperty<bool> IsBossWeak => isBossWeak;

    public void OnEvent(IHREvent hrEvent)
    {
        if (hrEvent is HREventRaidBossSpawned spawned)
            Initialize(spawned.MobSn);
    }

    public void OnMessageEvent(IMessage message) { }

    /// <param name="mobSn">0 for whichever raid boss there is.</param>
    public void Initialize(int mobSn)
    {
        var boss = mobSn != 0 ? worldObserver.FindMob(mobSn) : worldObserver.FindMob(MobType.RaidBoss);
        if (boss?.MobData is not { } data)
            return;

        MaxHP = data.GetMaxHp();
        if (boss.SpecialMob is IRaidBoss raidBoss)
            (Phase02Hp, Phase03Hp) = (raidBoss.Phase02Hp, raidBoss.Phase03Hp);
        boss.HpValue.Subscribe(hp, static (value, to) => to.Value = value).AddTo(disposable);
        boss.IsWeak.Subscribe(isBossWeak, static (value, to) => to.Value = value).AddTo(disposable);
        isBossMobReady.Value = true;
    }

    public void Dispose() => disposable.Dispose();
}
