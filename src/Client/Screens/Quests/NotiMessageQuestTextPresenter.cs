namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A quest has advanced.</summary>
[ResourceKey("Noti_Message_Quest_Text")]
public class NotiMessageQuestTextPresenter : Presenter<TextSetter.Setter?, TextSetter.Setter?, int, int>
{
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
    private readonly SceneObject? fullBarRoot;

    [Part]
    private readonly Label? countText;

    protected override void OnSetup(TextSetter.Setter? title, TextSetter.Setter? text, int value, int goal)
    {
        titleText.SetOrHide(title);
        textText.SetOrHide(text);
        this.HideBy(closeButton);
        if (barImageScaler is not null)
            barImageScaler.Rate = (float)value / goal;
        fullBarRoot.SetActiveIfNotNull(value >= goal);
        countText.SetTextIfNotNull($"{Numerals.Write(Math.Min(value, goal))}/{Numerals.Write(goal)}");
    }
}

/// <summary>A task of the quest guide has advanced.</summary>
[ResourceKey("Noti_Message_Guide_Quest_Text")]
public sealed class NotiMessageQuestGuidePresenter : NotiMessageQuestTextPresenter
{
    [Part]
    private readonly ObjectGroup? phase1Group;

    [Part]
    private readonly ObjectGroup? phase2Group;

    public void SetPhase(int phase)
    {
        phase1Group.SetActiveIfNotNull(phase == 1);
        phase2Group.SetActiveIfNotNull(phase == 2);
    }
}
