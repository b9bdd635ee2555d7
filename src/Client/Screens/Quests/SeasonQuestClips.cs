namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A quest of the season was paid for.</summary>
[ResourceKey("Clip_Season_Quest_Complete")]
public sealed class ClipSeasonQuestCompletePresenter : Presenter<int>
{
    [Part]
    private readonly Label tierText = null!;

    protected override void OnSetup(int tier) => tierText.Text = $"{tier}";
}

/// <summary>Introduces the season's quests to a player who has never had any.</summary>
[ResourceKey("Clip_Season_Quest_Content_Open")]
public sealed class ClipSeasonQuestContentOpenPresenter : Presenter
{
    protected override void OnSetup() { }
}

/// <summary>From now on each quest of the season has two rewards.</summary>
[ResourceKey("Clip_Season_Quest_Upgrade")]
public sealed class ClipSeasonQuestUpgradePresenter : Presenter
{
    protected override void OnSetup() { }
}
