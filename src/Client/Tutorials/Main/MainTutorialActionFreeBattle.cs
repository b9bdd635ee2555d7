namespace Vorn.Tiel.Tutorials;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>A whole battle without lessons, against somebody who keeps losing mana. It is played until it is won.</summary>
/// <param name="battleIndex">Which of the first battles it is.</param>
/// <param name="readyStep">The player may begin.</param>
/// <param name="inGameStep">The battle is on.</param>
/// <param name="resultStep">It is won.</param>
/// <param name="completeStep">The player is back.</param>
public sealed class MainTutorialActionFreeBattle(
    TutorialServices services,
    int battleIndex,
    EMainTutorialStep readyStep,
    EMainTutorialStep inGameStep,
    EMainTutorialStep resultStep,
    EMainTutorialStep completeStep
) : MainTutorialActionBase(services)
{
    private const int WaveSet = 901;

    private readonly TutorialConfig.BotProperties bot =
        services.Config.GetBotProperties(battleIndex)
        ?? throw new InvalidOperationException(
            $"Tutorial Config 에 battleIndex {battleIndex} 에 해당하는 BotProperties 가 존재 하지 않음."
        );

    private EGameEventKey? EndEvent =>
        battleIndex switch
        {
            1 => EGameEventKey.TUTO_2_END,
            2 => EGameEventKey.TUTO_3_END,
            3 => EGameEventKey.TUTO_4_END,
            4 => EGameEventKey.TUTO_5_END,
            _ => null,
        };

    public override async Task Run(CancellationToken token)
    {
        Log.Debug("[Tutorial] Run MainTutorialActionFreeBattle");
        await Services.Scenes.UntilChangingComplete;
        if (Step < resultStep)
            while (!await Play(token))
                await UntilOutGame(token);
        using var held = await Arrive(token);
        await Save(completeStep);
    }

    /// <returns>Whether the player has won.</returns>
    private async Task<bool> Play(CancellationToken token)
    {
        if (!Services.Model.SkipBattleButtonTemporary)
            await UntilPlayerWants(token);
        Services.Model.SkipBattleButtonTemporary = false;

        var result = CreateTutorialBattleModifier(resultStep);
        await StartBattle(bot, WaveSet, result, token);
        await Save(inGameStep);
        using (DrainOpponent())
            await UntilBattleEnds(token);
        await UntilResult(result, token);
        if (EndEvent is { } end)
            Services.EventLogger?.LogEvent(end);
        return result.Win;
    }

    private async Task UntilPlayerWants(CancellationToken token)
    {
        await Save(readyStep);
        await UntilOutGame(token);
        await Utility.ResolveOnOutGame<ITutorialHelperOutGame>()!.OnClickCombatButton.Next(token);
    }

    /// <summary>
    /// Somebody who can't summon so often is easier to beat. In the first round both are equals: a boss that only the player can beat would
    /// keep them waiting for the next wave.
    /// </summary>
    private IDisposable DrainOpponent()
    {
        var battle = Utility.ResolveOnInGame<IInGameModel>()!;
        var cheat = Utility.ResolveOnInGame<ICheat>()!;
        return Observable
            .Interval(TimeSpan.FromSeconds(bot.BotDecreaseManaIntervalSec))
            .Where(_ => battle.Round.CurrentValue > 1)
            .Subscribe(_ =>
            {
                var drain = (int)(bot.BotDecreaseManaRate * battle.EnemyMana.CurrentValue);
                cheat.CheatMana(battle.EnemyPlayerData?.UserId ?? 0, -drain);
            });
    }
}
