namespace Vorn.Tiel;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Tutorials;
using Vorn.Tiel.UI;

/// <summary>Something that the main screen shows its player before it leaves them alone.</summary>
/// <param name="Name">As the log calls it.</param>
/// <param name="Show">Ends when it was seen; nothing to see is none.</param>
/// <param name="IsForBeginners">Whether also players see it who came in the middle of their first lessons. They have enough to look at.</param>
internal sealed record Greeting(string Name, Func<Context, CancellationToken, Task?> Show, bool IsForBeginners = false)
{
    /// <summary>In the order in which they come, each after the one before. Whoever writes one adds its line.</summary>
    public static readonly Greeting[] All =
    [
        new(
            "RewardSequenceIfNotComplete",
            static (s, token) => s.TryResolve<RewardSequenceProcessor>()?.PlayRewardSequenceIfNotComplete(token),
            true
        ),
        new("MainTutorial", static (services, _) => BeginLessons(services), true),
        new("BattleResult", static (services, _) => ShowBattleResult(services), true),
        new("SupportBox", static (services, _) => WaitForSupportBox(services), true),
        new("BrokenLesson", static (services, _) => ResumeLesson(services), true),
        new("OfflineEventProcessor", static (services, _) => services.TryResolve<OfflineEventProcessor>()?.RunFromNowOn()),
        new("ProcessVerifiedOrderIds", static (services, _) => services.TryResolve<IInAppPurchaseProcessor>()?.ProcessVerifiedOrders()),
        new("SeasonOpenProcessor", static (services, _) => services.TryResolve<ISeasonOpenProcessor>()?.RunOnOutGameEnter(), true),
        new("BonusVault", static (services, _) => ShowBonusVault(services)),
        new("NoticePopupProcessor", static (services, _) => ShowNotice(services)),
        new("ReleaseNotes", static (services, _) => services.TryResolve<IReleaseNotePopupProcessor>()?.ShowReleaseNote(true)),
        new("ShopOpenProcessor", static (services, _) => services.TryResolve<IShopOpenProcessor>()?.RunOnOutGameEnter()),
        new("ShowAd", static (services, _) => ShowAdvert(services)),
        new("LoginPass1", static (services, _) => ShowLoginPass(services, services.TryResolve<ILoginPass1Model>())),
        new("LoginPass2", static (services, _) => ShowLoginPass(services, services.TryResolve<ILoginPass2Model>())),
        new("ShutdownRequired", static (services, _) => ShutDown(services), true),
    ];

    /// <summary>Only the page from which battles begin tells how they ended.</summary>
    private static async Task ShowBattleResult(Context services)
    {
        using var quiet = services.TryResolve<INotiMessage>()?.Hold();
        if (
            services.TryResolve<INavigationOutGameModel>() is { SelectedType.CurrentValue: ENavigationType.Battle }
            && services.TryResolve<IBattleResultSequenceProcessor>() is { } sequence
        )
            await sequence.Play();
    }

    /// <summary>The result leaves the box for a hard day open: nothing else may lie over it, not even the level that it brings.</summary>
    private static async Task WaitForSupportBox(Context services)
    {
        if (services.TryResolve<UIRoot>()?.RootUITransform?.Object.GetComponentInChildren<WindowSupportBoxPresenter>() is not { } box)
            return;

        await box.OnHideAsObservable().FirstAsync();
        if (services.TryResolve<RewardSequenceProcessor>() is { } rewards)
            await rewards.PlayLevelUpSequenceIfNecessary();
    }

    /// <summary>They go on beside all else.</summary>
    private static Task? BeginLessons(Context services)
    {
        services.TryResolve<MainTutorialProcessor>()?.RunTutorial();
        return null;
    }

    /// <summary>
    /// Some lessons follow from what happens only once, like the first box or a new league. Whoever closed the game meanwhile gets them now.
    /// </summary>
    private static Task? ResumeLesson(Context services)
    {
        var lessons = services.TryResolve<ITutorialModel>();
        if (lessons is { MainTutorialStep.CurrentValue: >= EMainTutorialStep.Complete5 and < EMainTutorialStep.Complete6 })
            return services.TryResolve<CardLevelUpTutorialProcessor>()?.Run();

        return lessons is { LeagueTutorialStep.CurrentValue: ELeagueTutorialStep.Intro }
            ? services.TryResolve<LeagueTutorialProcessor>()?.RunTutorial()
            : null;
    }

    private static Task? ShowNotice(Context services)
    {
        services.TryResolve<INoticePopupProcessor>()?.Show();
        return null;
    }

    /// <summary>One at an entry; the other comes at the next. None follows the box for a hard day, or the notes of a version.</summary>
    private static async Task ShowAdvert(Context services)
    {
        if (
            services.TryResolve<OutGameSceneParameter.LastBattleResultInfo>() is { ReceiveSupportBox: true }
            || services.TryResolve<IReleaseNotePopupProcessor>() is { HasShown: true }
        )
            return;

        if (!await services.CreateNow<IInviteAdProcessor>().ShowInviteAd(true))
            await services.CreateNow<IEventPurchaseAdProcessor>().ShowEventPurchaseAd();
    }

    /// <summary>Pays for what the last season's pass had no tier for.</summary>
    private static Task? ShowBonusVault(Context services)
    {
        var seasons = services.TryResolve<ISeasonModel>();
        var season = seasons?.UnsettledSeasonId.CurrentValue ?? 0;
        var souls = seasons?.GetSeasonInfo(season)?.Soul ?? 0;
        return WindowDorozPassBonusVaultPresenter.GetBonusGoldFromSoul(services.TryResolve<TableFacade>(), souls) > 0
            ? ShowUntilHidden<WindowDorozPassBonusVaultPresenter>(services, w => w.Show(season))
            : null;
    }

    private static Task? ShowLoginPass(Context services, ILoginPassModelBase? pass) =>
        pass?.IsReceivable.CurrentValue == true ? ShowUntilHidden<ClipLoginPassRewardPresenter>(services, c => c.Show(pass)) : null;

    private static async Task ShowUntilHidden<T>(Context services, Action<T> show)
        where T : PresenterBase
    {
        if (await services.CreateNow<RootCanvasPresenterFactory>().Open(show) is { } shown)
            await shown.OnHideAsObservable().FirstAsync();
    }

    private static Task? ShutDown(Context services)
    {
        if (services.TryResolve<IShutdownRequired>() is { IsRequired: true } required)
            services.TryResolve<IShutDownHandler>()?.DoShutDownWithSid(required.ShutDownMessageSid).FireAndForget();
        return null;
    }
}
