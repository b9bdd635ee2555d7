namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Who a card is, and its grade.</summary>
public sealed class SlotCardInfoPresenter : Presenter<CardInfo>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly TextSetter? nameText;

    [Part]
    private readonly TextSetter? gradeText;

    [Part]
    private readonly TextSetter? descText;

    /// <summary>Lasts as long as its owner wants.</summary>
    [Part]
    private readonly SlotCardPresenter? slotCardPresenter;

    [Part]
    private readonly CardGradeActivator? cardGradeActivator;

    protected override void OnSetup(CardInfo card)
    {
        var row = tableFacade.GetTable<TableCard>()[card.Id];
        var grade = row.GetCardGrade();
        nameText?.SetText(row.sid_name, text => grade.InColour(text));
        gradeText?.SetText(row.GetCardGradeSid(), text => grade.InColour(text));
        descText?.SetText(row.sid_info);
        slotCardPresenter?.Show(card);
        cardGradeActivator?.SetActive(grade);
    }
}
