namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The season's quest has advanced.</summary>
[ResourceKey("Noti_Message_Season_Quest_Text")]
public sealed class NotiMessageSeasonQuestTextPresenter : Presenter<Condition, tc_season_quest, int>
{
    [Inject]
    private readonly QuestContentStringMaker questContentStringMaker = null!;

    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextSetter? textText;

    [Part]
    private readonly Button? closeButton;

    [Part]
    private readonly BarImageScaler? barImageScaler;

    /// <summary>Shows when the quest is done.</summary>
    [Part]
    private readonly SceneObject? barImageFullRoot;

    [Part]
    private readonly Label? countText;

    protected override void OnSetup(Condition condition, tc_season_quest quest, int tier)
    {
        titleText?.SetTextFormat("season_quest_number", tier);
        textText?.Set(questContentStringMaker.GetTextSetter(quest));
        this.HideBy(closeButton);
        if (barImageScaler is not null)
            barImageScaler.Rate = (float)condition.CurValue / condition.MaxValue;
        barImageFullRoot.SetActiveIfNotNull(condition.CurValue >= condition.MaxValue);
        countText.SetTextIfNotNull(
            $"{Numerals.Write(Math.Min(condition.CurValue, condition.MaxValue))}/{Numerals.Write(condition.MaxValue)}"
        );
    }
}
