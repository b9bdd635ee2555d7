namespace Vorn.Tiel.UI;

using System;
using System.Numerics;
using R3;
using Vorn.Table;
using Vorn.Tiel.FX;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>What an endless battle has brought so far. It grows a moment after each boss.</summary>
[JoinsParts]
public sealed class InGameInfRandomRewardPresenter : Presenter<IInGameModel>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IWorldObserver worldObserver = null!;

    [Part]
    private readonly Label? soulText;

    [Part]
    private readonly Label? coinText;

    /// <summary>Boxes: one at most.</summary>
    [Part]
    private readonly Label? dropBoxText;

    [Part]
    private readonly SceneObject? raidRoot;

    [Part]
    private readonly Label? raidCoinText;

    private Rewards shown;

    /// <summary>Seconds between the end of a boss and what it brings.</summary>
    public float Delay { get; set; } = 1;

    public string SoundId { get; set; } = "reward";

    /// <summary>Rounds that are behind the players. They pay on when the battle's own count of rounds has ended.</summary>
    public static int GetClearRound(IInGameModel inGameModel)
    {
        var waves = inGameModel.BossWaveCleared.CurrentValue
            ? inGameModel.Wave.CurrentValue
            : Math.Max(0, inGameModel.Wave.CurrentValue - 1);
        return waves / GameRuleHelper.GetWavePerRound(inGameModel.GameMode);
    }

    /// <summary>Where in the battle something has to fly that becomes gold.</summary>
    public bool GetGoldUIWorldPosition(BattleCamera mainCamera, out Vector3 worldPos) => Find(coinText, mainCamera, out worldPos);

    /// <inheritdoc cref="GetGoldUIWorldPosition"/>
    public bool GetDropBoxUIWorldPosition(BattleCamera mainCamera, out Vector3 worldPos) => Find(dropBoxText, mainCamera, out worldPos);

    /// <inheritdoc cref="GetGoldUIWorldPosition"/>
    public bool GetRaidCoinUIWorldPosition(BattleCamera mainCamera, out Vector3 worldPos) => Find(raidCoinText, mainCamera, out worldPos);

    protected override void OnSetup(IInGameModel inGameModel)
    {
        ShowNow(inGameModel);
        raidRoot.SetActiveIfNotNull(inGameModel.AllyPlayerData.Level >= tableFacade.GetIntValueOrDefault("raid_level_min", 0));
        inGameModel
            .Wave.AsUnitObservable()
            .Merge(inGameModel.BossWaveCleared.AsUnitObservable())
            .Delay(TimeSpan.FromSeconds(Delay), Stage.TimeProvider)
            .Subscribe(_ => Refresh(inGameModel))
            .DisposeOnHide(this);
    }

    private static bool Find(Label? text, BattleCamera camera, out Vector3 worldPos)
    {
        worldPos = default;
        if (text is null)
            return false;

        var box = text.Area.CanvasRect;
        worldPos = camera.ToGround(new Vector2(box.MidX, box.MidY) * (camera.ViewSize.X / Stage.Current.Canvases.Size.X));
        return true;
    }

    private void ShowNow(IInGameModel inGameModel)
    {
        shown = GetRewards(inGameModel, GetClearRound(inGameModel));
        soulText.SetTextIfNotNull(Numerals.Write(shown.Soul));
        coinText?.SetCount(shown.Coin, EIntToStringFormat.Number);
        dropBoxText.SetTextIfNotNull($"{shown.DropBox}");
        raidCoinText.SetTextIfNotNull(Numerals.Write(shown.RaidCoin));
    }

    private Rewards GetRewards(IInGameModel inGameModel, int round) =>
        worldObserver.IsPaid
            ? new(
                HrUtility.GetObtainSoulFromInfMode(tableFacade, inGameModel.GameMode, round),
                HrUtility.GetTotalObtainGold(tableFacade, inGameModel.GameMode, round),
                round >= inGameModel.InfVictoryBoxRound ? 1 : 0,
                worldObserver.GetTotalInfRaidCoin(round)
            )
            : default;

    private void Refresh(IInGameModel inGameModel)
    {
        var now = GetRewards(inGameModel, GetClearRound(inGameModel));
        if (now == shown)
            return;

        Refresh(soulText, shown.Soul, now.Soul);
        Refresh(coinText, shown.Coin, now.Coin);
        Refresh(dropBoxText, shown.DropBox, now.DropBox);
        Refresh(raidCoinText, shown.RaidCoin, now.RaidCoin);
        shown = now;
        CommonSFXDefines.Play(SoundId);
    }

    private static void Refresh(Label? text, int before, int now)
    {
        if (text is null || before == now)
            return;

        text.DOCount(before, now, Movement.CountSeconds, EIntToStringFormat.Number);
        text.Area.Play(Movement.Jump);
    }

    private readonly record struct Rewards(int Soul, int Coin, int DropBox, int RaidCoin);
}
