namespace Vorn.Tiel.HostRender.System;

using R3;
using Vorn.Tiel.FX;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Platform;

/// <summary>The tunes of a battle: a march, a giant's step for bosses, and both more intense when the own tower is in danger.</summary>
public sealed class BattleMusic : Component
{
    private const int BossPriority = 1;

    private readonly CompositeDisposable disposable = [];
    private MusicRequest? battle;
    private MusicRequest? boss;

    [Inject]
    private HRMain main = null!;

    protected override void OnStart()
    {
        main.GameReady.Where(static isReady => isReady).Subscribe(_ => Begin()).AddTo(disposable);
        main.Wave.Subscribe(_ => FollowBoss()).AddTo(disposable);
        main.HostState.Where(static state => state == GameState.End).Subscribe(_ => End()).AddTo(disposable);
    }

    protected override void OnDestroy()
    {
        disposable.Dispose();
        End();
    }

    private void Begin()
    {
        battle ??= Ask("music_battle", 0);
        main.GetTower(FactionType.Ally)?.Hp.Subscribe(_ => SetIntensity()).AddTo(disposable);
    }

    private void FollowBoss()
    {
        if (battle == null)
            return;

        if (main.IsBoss)
            boss ??= Ask("music_boss", BossPriority);
        else
            Stop(ref boss);
        SetIntensity();
    }

    private void SetIntensity()
    {
        float intensity = main.IsSuddenDeath || main.GetTower(FactionType.Ally)?.Hp.CurrentValue == 1 ? 1 : 0;
        battle?.Intensity = intensity;
        boss?.Intensity = intensity;
    }

    private void End()
    {
        Stop(ref boss);
        Stop(ref battle);
    }

    private static MusicRequest? Ask(string id, int priority) => SoundSystem.PlayBGM(CommonSFXDefines.Instance.FindSFX(id), priority);

    private static void Stop(ref MusicRequest? request)
    {
        request?.Dispose();
        request = null;
    }
}
