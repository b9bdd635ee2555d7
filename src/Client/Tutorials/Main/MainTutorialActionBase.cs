namespace Vorn.Tiel.Tutorials;

using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>
/// A stage of the first lessons. It begins where the saved step says that the player is, and saves each step that it comes to. A stage
/// that ends without having left its steps behind is played again.
/// </summary>
public abstract class MainTutorialActionBase(TutorialServices services)
{
    protected TutorialServices Services => services;

    protected TutorialUtility Utility => services.Utility;

    /// <summary>How far the player is.</summary>
    protected EMainTutorialStep Step => services.Model.MainTutorialStep.CurrentValue;

    public abstract Task Run(CancellationToken token);

    protected Task Save(EMainTutorialStep step) => services.Model.RequestSave(step);

    /// <summary>Until the player is on the main screen.</summary>
    protected Task UntilOutGame(CancellationToken token) =>
        services.Scenes.CurSceneNameObservable.Until(static scene => scene == SceneProcessor.OutGameScene, token);

    /// <summary>Until the player is back on the main screen. Nothing can be tapped there before the lock ends: the lesson leads on.</summary>
    protected async Task<IDisposable> Arrive(CancellationToken token)
    {
        await Utility.Until(() => Utility.ResolveOnOutGame<ITutorialHelperOutGame>() != null, token);
        var held = services.ScreenLock.Lock();
        try
        {
            await UntilOutGame(token);
            return held;
        }
        catch
        {
            held.Dispose();
            throw;
        }
    }

    /// <summary>
    /// Until the main screen has shown what the last battle has brought. Meanwhile nobody can wander off: the arrow that comes next would
    /// point at something out of sight, and nothing else could be tapped.
    /// </summary>
    protected async Task UntilResultIsShown(CancellationToken token)
    {
        using var held = services.ScreenLock.Lock();
        if (Utility.ResolveOnOutGame<IBattleResultSequenceProcessor>() is { } sequence)
            await sequence.IsPlaying.Until(static isPlaying => !isPlaying, token);
    }

    /// <summary>An arrow points at the one thing that can be tapped.</summary>
    protected Task ArrowTap(SceneObject? target, CancellationToken token) =>
        services.ScreenLock.WaitForArrowClick(target, EArrowDirection.RightBottom).Next(token);

    /// <summary>Until the battle is decided, or the player is no longer in it.</summary>
    protected async Task UntilBattleEnds(CancellationToken token)
    {
        if (Utility.ResolveOnInGame<IWorldObserver>() is { } battle)
            await battle.HostState.TakeUntil(static state => state == GameState.End).LastOrDefaultAsync(cancellationToken: token);
    }

    /// <summary>Until it is known what the battle brings, or nobody will ask for it any more.</summary>
    protected Task UntilResult(TutorialBattleResultModifier result, CancellationToken token) =>
        Utility.Until(() => result.Modified || Utility.ResolveOnInGame<IWorldObserver>() is null, token);

    /// <summary>Leads the player into a battle against the lessons' opponent.</summary>
    /// <param name="result">Decides what it brings.</param>
    protected async Task StartBattle(
        TutorialConfig.BotProperties? opponent,
        int waveSet,
        ISingleGameResultModifier? result,
        CancellationToken token
    )
    {
        var bot = await CreateTutorialBot(opponent, token);
        services.SceneParameters.Flush(); // what a battle that never began has left
        var parameter = services.SceneParameters.GetOrCreateInGameSceneParameter();
        (parameter.bot, parameter.waveSet, parameter.preload) = (bot, waveSet, true);
        if (!await services.Scenes.ChangeScene(SceneProcessor.InGameScene, false, false))
            throw new InvalidOperationException("The lessons' battle can't begin.");

        Utility.ResolveOnInGame<InGameMode>()!.SingleGameResultModifier = result;
    }

    protected async Task<NpcBot> CreateTutorialBot(TutorialConfig.BotProperties? properties, CancellationToken token)
    {
        if (properties is null)
            throw new InvalidOperationException("TutorialConfig 에 botProperty 가 세팅되어 있지 않음");

        await Utility.Until(() => services.Texts.IsLoaded, token);
        var nick = services.Texts.GetLanguageTable()?.GetString(properties.BotNickSid) ?? "";
        var config = services.Config;
        var bot = new NpcBot();
        bot.Generate(
            true,
            nick,
            [
                .. config
                    .BotCardInfos.OrderByDescending(card => card.CardId == properties.BotFaceCardId)
                    .Select(static card => card.ToCardInfo()),
            ],
            config.BotTowerCardInfo.ToCardInfo(),
            properties.BotAITick,
            properties.BotAIActionTick
        );
        return bot;
    }

    /// <param name="step">Saved when the battle is won.</param>
    protected TutorialBattleResultModifier CreateTutorialBattleModifier(EMainTutorialStep step) =>
        new(services.Model, services.SceneParameters, services.Records, step);
}
