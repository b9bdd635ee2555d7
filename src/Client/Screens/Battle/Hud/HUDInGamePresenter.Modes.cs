namespace Vorn.Tiel.UI;

using System;
using System.Numerics;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.FX;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <content>What only some modes have: their own panel, rewards on the way, another speed, an end by force.</content>
public sealed partial class HUDInGamePresenter : IInGameUIAnchor
{
    /// <summary>Seconds before a battle's forced end from which it is counted down; at most half of its time.</summary>
    private const int MostSecondsOfWarning = 360;

    private IHudInGame? hudInGame;

    [Inject]
    private readonly IWorldObserver worldObserver = null!;

    [Inject]
    private readonly IGameDataObserver gameDataObserver = null!;

    [Inject]
    private readonly BattleCamera mainCamera = null!;

    [Inject]
    private readonly ITutorialNotifierInGame tutorialNotifierInGame = null!;

    [Part]
    private readonly SceneObject? waveRoot;

    [Part]
    private readonly InGameInfRandomRewardPresenter? infRandomRewardPresenter;

    [Part]
    private readonly FastModeButtonPresenter? fastModeButtonPresenter;

    [Part]
    private readonly ClipFastModePresenter? fastModeOnPresenter;

    [Part]
    private readonly ClipFastModePresenter? fastModeOffPresenter;

    [Part]
    private readonly ClipForceStopPresenter? forceStopPresenter;

    [Part]
    private readonly ClipInGameEmoticonPresenter? emoticonPresenter;

    public bool GetGoldUIWorldPosition(out Vector3 worldPos) =>
        infRandomRewardPresenter.IsAlive() ? infRandomRewardPresenter.GetGoldUIWorldPosition(mainCamera, out worldPos) : No(out worldPos);

    public bool GetDropBoxUIWorldPosition(out Vector3 worldPos) =>
        infRandomRewardPresenter.IsAlive()
            ? infRandomRewardPresenter.GetDropBoxUIWorldPosition(mainCamera, out worldPos)
            : No(out worldPos);

    public bool GetRaidCoinUIWorldPosition(out Vector3 worldPos) =>
        infRandomRewardPresenter.IsAlive()
            ? infRandomRewardPresenter.GetRaidCoinUIWorldPosition(mainCamera, out worldPos)
            : No(out worldPos);

    public bool GetManaUIWorldPosition(out Vector3 worldPos)
    {
        var box = manaText.Area.CanvasRect;
        worldPos = mainCamera.ToGround(
            new Vector2(box.Left + box.Height / 2, box.MidY) * (mainCamera.ViewSize.X / Stage.Current.Canvases.Size.X)
        );
        return true;
    }

    /// <summary>The purse takes it with a hop.</summary>
    public void OnManaArrived()
    {
        manaText.Area.Play(Movement.Release);
        CommonSFXDefines.Play("mana", FXExtraInfo.FactionAlly);
    }

    private static bool No(out Vector3 worldPos)
    {
        worldPos = default;
        return false;
    }

    private void SetupMode()
    {
        hudInGame ??= Object.GetComponent<IHudInGame>();
        hudInGame?.OnShow(worldObserver.GameMode);
        infRandomRewardPresenter?.Show(inGameModel).HideOnHide(this);
        if (inGameModel.CanControl)
        {
            emoticonPresenter?.Show().HideOnHide(this);
            fastModeButtonPresenter?.Show(gameDataObserver.FastMode).HideOnHide(this);
        }
        else
        {
            emoticonPresenter?.Hide();
            fastModeButtonPresenter?.Hide();
        }

        WarnOfForcedEnd();
        TellLessons();
    }

    private void TellLessons() =>
        tutorialNotifierInGame.OnShowInGameUIComplete(
            summonButton,
            canSummonState!.Select(static state => state == ESummonButtonState.CanSummon),
            allyUnitSlotCards,
            allyTowerSlotCard,
            waveRoot,
            surrenderRoot
        );

    private void ShowFastMode(bool isFast)
    {
        (isFast ? fastModeOffPresenter : fastModeOnPresenter)?.Hide();
        (isFast ? fastModeOnPresenter : fastModeOffPresenter)?.Show().HideOnHide(this);
    }

    private void WarnOfForcedEnd()
    {
        if (forceStopPresenter == null)
            return;

        var seconds = ConstCommon.force_stop_sec - Math.Min(MostSecondsOfWarning, ConstCommon.force_stop_sec / 2);
        worldObserver
            .HostState.CombineLatest(worldObserver.TickValue, (state, tick) => state == GameState.Playing && tick >= seconds * 1000L)
            .DistinctUntilChanged()
            .Subscribe(this, static (isNear, hud) => hud.ShowForcedEnd(isNear))
            .DisposeOnHide(this);
    }

    private void ShowForcedEnd(bool isNear)
    {
        if (isNear)
            forceStopPresenter!.Show(worldObserver.TickValue).HideOnHide(this);
        else
            forceStopPresenter!.Hide();
    }
}
