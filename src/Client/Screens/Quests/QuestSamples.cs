namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>Quests of the day, of the guide and of the season.</summary>
internal static class QuestSamples
{
    [Sample("quests")]
    public static Task Quests(Context services) => services.Open<WindowQuestPresenter>(static window => window.Show());

    [Sample("quest_change")]
    public static Task Change(Context services) =>
        services.Open<WindowChangeQuestPresenter>(static window => window.Show(1, new Answer<EQuestPurchaseResult>()));

    [Sample("quest_new")]
    public static Task New(Context services) => services.Open<WindowReceiveNewQuestPresenter>(static window => window.Show());

    [Sample("quest_guide")]
    public static Task Guide(Context services) => services.Open<WindowQuestGuidePresenter>(static window => window.Show());
}
