namespace Vorn.Tiel.UI.Samples;

using System.Linq;
using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>The page with the player's decks and cards, and what it opens.</summary>
internal static class DeckSamples
{
    [Sample("filter")]
    public static Task Filter(Context services) =>
        services.Open<WindowDeckFilterPresenter>(static w =>
            w.Show(CardInfoExtension.EFilter.Epic | CardInfoExtension.EFilter.Legendary | CardInfoExtension.EFilter.Buffer)
        );

    /// <summary>A player who has won some cards.</summary>
    [Sample("deck", OnlyInGame = true)]
    public static Task Deck(Context services)
    {
        services
            .CreateNow<ServerResponseMap>()
            .UpdateFromJson(
                VornJsonMapper.ToObject(
                    """
                    {
                        "user": { "exp": 420, "level": 9 },
                        "card": {
                            "p|11003": { "id_card": 11003, "lv": 5, "cnt": 12 }, "p|11007": { "id_card": 11007, "lv": 7, "cnt": 900 },
                            "p|12009": { "id_card": 12009, "lv": 6, "cnt": 40 }, "p|12012": { "id_card": 12012, "lv": 3, "cnt": 1 },
                            "p|13018": { "id_card": 13018, "lv": 5, "cnt": 3 }, "p|13021": { "id_card": 13021, "lv": 15, "cnt": 7 },
                            "p|14014": { "id_card": 14014, "lv": 7, "cnt": 1 }, "p|14040": { "id_card": 14040, "lv": 8, "cnt": 0 },
                            "p|15003": { "id_card": 15003, "lv": 9, "cnt": 0 }, "p|15001": { "id_card": 15001, "lv": 9, "cnt": 0 },
                            "p|23003": { "id_card": 23003, "lv": 5, "cnt": 2 }
                        }
                    }
                    """
                )
            );
        services.CreateNow<INavigationOutGameModel>().RequestSelect(ENavigationType.Deck);
        return Task.CompletedTask;
    }

    /// <summary>The deck of a mode that leaves everything to the player.</summary>
    [Sample("deck-setting", OnlyInGame = true)]
    public static Task Setting(Context services)
    {
        var model = new TrainingDeckSettingPresenterModel(
            services.CreateNow<TableFacade>(),
            new TrainingDeckServerCacheData(),
            services.CreateNow<ISeasonModel>()
        );
        return services.Open<WindowCardSettingPresenter>(window => window.Show(model, null));
    }

    /// <summary>The deck of a challenge: some cards are fixed, and it can be drawn.</summary>
    [Sample("deck-challenge", OnlyInGame = true)]
    public static Task Challenge(Context services)
    {
        var model = services
            .CreateNow<ChallengeDeckSettingPresenterModelFactory>()
            .Create(services.CreateNow<IChallengeModel>().ChallengeInfos.First());
        return services.Open<WindowCardSettingPresenter>(window => window.Show(model, static () => { }));
    }

    /// <summary>A card waits for its place in the deck.</summary>
    [Sample("deck-change", OnlyInGame = true)]
    public static Task Change(Context services) =>
        services.Open<ContentsOutGameCardPresenter>(page => page.Show(services.CreateNow<IPresetModel>().GetCardInfo(14014)));
}
