namespace Vorn.Tiel.HostRender.System;

using global::System.Linq;
using global::System.Numerics;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Replay;
using Vorn.Tiel.UI;

/// <content>What developers want to see without waiting for it.</content>
public sealed partial class InGameMode
{
    private void OfferTriggers(Context scene)
    {
        scene.Offer("Stop", StopGame);
        scene.Offer("StartReplay", StartNewestReplay);
        scene.Offer("CutLine", game.DisconnectFromHost);
        scene.Offer("CutOpponentsLine", CutOpponentsLine);
        scene.Offer("ShowBattleStart", () => Show<ClipPvpBattleStartPresenter>(static clip => clip.Show()).FireAndForget());
        scene.Offer("ShowBossSpawn", () => Show<ClipPvpBossSpawnPresenter>(static clip => clip.Show()).FireAndForget());
        scene.Offer(
            "ShowRoundBossSelect",
            (int bossId) => Show<ClipPvpRoundBossSelectPresenter>(clip => clip.Show(main.Round.CurrentValue, bossId)).FireAndForget()
        );
        scene.Offer("ShowSuddenDeath", () => Show<ClipPvpSuddenDeathPresenter>(static clip => clip.Show()).FireAndForget());
        scene.Offer("ShowResult", (bool win, bool surrender) => ShowResultNow(win, surrender));
        scene.Offer("ShowManaObtainText", (int mana) => model.ShowManaObtainTxt(mana));
        scene.Offer(
            "ShowDamageText",
            (long damage, bool critical, bool instantDeath, bool heal) =>
                scene
                    .CreateNow<DamageTextManager>()
                    .ShowDamageText(damage, DamageTextManager.GetDamageTextType(critical, instantDeath, heal), null, OwnTower, Vector3.Zero)
        );
        scene.Offer(
            "ShowBuffText",
            (int percent) =>
                scene
                    .Resolve<FloatingPresenterFactory>()
                    .ShowFloatingUI<BuffPresenter, string, int, BuffContentPresentType>(
                        OwnTower,
                        Vector3.Zero,
                        InGameContentsConst.GetBuffSID(BuffType.DebuffSlow),
                        percent,
                        InGameContentsConst.GetBuffPresentType(BuffType.DebuffSlow),
                        FXExtraInfo.None
                    )
        );
    }

    /// <summary>What the host tells when the other player has lost the line, or is back.</summary>
    private void CutOpponentsLine(bool isCut)
    {
        var opponent = main.GetUserId(FactionType.Enemy);
        HREventSystem.Instance?.RaiseMessageEvent(
            isCut ? new EventUserDisConnect { IdUser = opponent } : new EventUserConnect { IdUser = opponent }
        );
    }

    private Transform OwnTower => main.GetTower(FactionType.Ally)!.Transform;

    /// <summary>Plays the youngest of the battles that were kept on this device, from its beginning.</summary>
    private void StartNewestReplay()
    {
        if (ReplayInfoController.FindFiles(BaseReplayData.SaveDirPath, true, false).FirstOrDefault() is not { } newest)
            return;

        StopGame();
        ReplaySelectionController.Read(newest).Play(sceneProcessor, sceneParameterHolderModel).FireAndForget();
    }

    private void ShowResultNow(bool win, bool surrender)
    {
        records = BestBefore();
        ShowResult(game.RuleType, win, surrender, null, resultCancellationTokenSource.Token).FireAndForget();
    }
}
