namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <inheritdoc cref="ITrainingProcessor"/>
public sealed class TrainingProcessor(
    IGameEventLogger gameEventLogger,
    SceneParameterHolderModel sceneParameterHolderModel,
    RootCanvasPresenterFactory factory,
    TableFacade tableFacade,
    ICurrentLanguageTableAccessor texts,
    IRuneManager runeManager,
    ISeasonModel seasonModel,
    SceneProcessor sceneProcessor,
    ServerCacheModel serverCacheModel
) : ModelBase, ITrainingProcessor
{
    private const int PracticeClanMark = 99;

    public async Task StartTraining(NpcBot? bot, ICardPresetInfo presetInfo)
    {
        if (await factory.Create<WindowTrainingConfirmPresenter>() is not { } confirm)
            return;

        var answer = new Answer<EConfirmResult>();
        confirm.Show(answer);
        var choice = await answer;
        if (choice is not (EConfirmResult.Yes or EConfirmResult.Extra1))
            return;

        if (await SetupBot(bot) is not { } parameter)
        {
            Log.Error("-76141|makeBot failed");
            return;
        }

        if (choice == EConfirmResult.Yes)
            TakeOwnDeck(presetInfo, parameter);
        else if (!await ChooseDeck(parameter))
        {
            sceneParameterHolderModel.Flush();
            return;
        }

        await sceneProcessor.ChangeScene(SceneProcessor.InGameScene, false, false);
    }

    /// <summary>Makes room for a battle against the bot.</summary>
    /// <returns>None when there is no opponent to be had.</returns>
    public async Task<InGameSceneParameter?> SetupBot(NpcBot? bot)
    {
        // What a battle that never began has left would count twice.
        sceneParameterHolderModel.Flush();
        if (bot is not { UseTestData: true })
        {
            bot = new NpcBot { UseTestData = true };
            if (!await bot.Generate(GameMode.pvp_random, seasonModel.Crown.CurrentValue))
            {
                Log.Error("-76212|failed to generate bot");
                return null;
            }
        }

        await Observable.EveryUpdate().Prepend(Unit.Default).FirstAsync(_ => texts.IsLoaded);
        var table = texts.GetLanguageTable();
        bot.nick = table?.GetString("practice_bot_name") ?? "";
        bot.clanName = table?.GetString("practice_clan_name") ?? "";
        bot.clanMarkId = PracticeClanMark;

        var parameter = sceneParameterHolderModel.GetOrCreateInGameSceneParameter();
        (parameter.battleType, parameter.preload, parameter.bot) = (BattleType.Practice, true, bot);
        return parameter;
    }

    /// <summary>Takes the player's runes along, and what boosters add to them.</summary>
    public void SetupRuneAsOwned(ICardPresetInfo presetInfo, InGameSceneParameter parameter) =>
        parameter.Runes.AddRange(
            from card in GetCards(presetInfo)
            from rune in runeManager.GetRunes(card.Id)
            let level = Math.Max(rune.Level.Value, rune.BoosterLevel.CurrentValue)
            where rune.CardId == card.Id && rune.RuneDevState == ERuneDevState.Release && level > 0
            select new RuneServerData(rune.RuneId, level)
        );

    /// <summary>Takes along the runes that the player has chosen to train with.</summary>
    public static void SetupRuneAsSetting(
        IEnumerable<CardInfo> cardInfos,
        ICardSettingPresenterModel trainingDeckSettingPresenterModel,
        InGameSceneParameter parameter
    ) =>
        parameter.Runes.AddRange(
            from card in cardInfos
            from rune in trainingDeckSettingPresenterModel.GetRunes(card)
            where rune.RuneDevState == ERuneDevState.Release && rune.Level.Value > 0
            select new RuneServerData(rune.RuneId, rune.Level.Value)
        );

    /// <summary>Units first.</summary>
    private static IEnumerable<CardInfo> GetCards(ICardPresetInfo deck) =>
        deck.TowerCardInfo is { } tower ? deck.UnitCardInfos.Append(tower) : deck.UnitCardInfos;

    private void TakeOwnDeck(ICardPresetInfo presetInfo, InGameSceneParameter parameter)
    {
        SetupRuneAsOwned(presetInfo, parameter);
        parameter.TrainingDeck = new TrainingDeckInfo
        {
            TowerCardInfo = presetInfo.TowerCardInfo is { } tower ? Copy(tower) : null,
            UnitCardInfos = [.. presetInfo.UnitCardInfos.Select(Copy)],
            Masteries = (presetInfo as ICurrentMastery)?.GetMasteries(),
        };
        LogTraining("preset");

        CardInfo Copy(CardInfo card) =>
            CardInfo.GetDefaultCardInfo(card.Id, tableFacade, Math.Max(card.Level.Value, card.BoosterLevel.Value));
    }

    /// <returns>False when the player has changed their mind.</returns>
    private async Task<bool> ChooseDeck(InGameSceneParameter parameter)
    {
        if (await factory.Create<WindowCardSettingPresenter>() is not { } window)
            return true;

        using var model = new TrainingDeckSettingPresenterModel(tableFacade, serverCacheModel.TrainingDeck, seasonModel);
        var answer = model.OnResult.FirstAsync();
        window.Show(model, null);
        var result = await answer;
        if (result.Result == ECardSettingResult.Cancel)
            return false;

        Log.Info($"Ready To Training with Deck Setting. Deck:{result}");
        var deck = new TrainingDeckInfo
        {
            TowerCardInfo = Create(result.SelectTowerCardId),
            UnitCardInfos = [.. result.SelectUnitCardIds.Select(Create)],
            Masteries = result.MasteryAccessor is { } masteries
                ? [.. masteries.GetMasteries().Select(static mastery => (mastery.Id, mastery.Point.CurrentValue))]
                : null,
        };
        parameter.TrainingDeck = deck;
        SetupRuneAsSetting(GetCards(deck), model, parameter);
        LogTraining("custom");
        return true;

        CardInfo Create(int cardId) => CardInfo.GetDefaultCardInfo(cardId, tableFacade, model.DefaultLevel.CurrentValue);
    }

    private void LogTraining(string deck) =>
        gameEventLogger.LogEvent(EGameEventKey.TRAINING, gameEventLogger.MakeDefaultParam().AddKeyValue("event_param", deck));
}
