namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A card: its character jumps out, then its copies count up towards the next level. The piece <c>RewardCard</c> draws it.</summary>
[JoinsParts("RewardCard")]
public class ClipRewardCardActor : ClipRewardItemActor
{
    private const float ProgressSeconds = 0.5f;

    private ECardGrade grade;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ICardDeckQuery cardDeckQuery = null!;

    [Part]
    private readonly FigureView trophy = null!;

    [Part]
    private readonly FigureView figure = null!;

    [Part]
    private readonly Label rewardCountText = null!;

    [Part]
    private readonly TextSetter cardNameText = null!;

    [Part]
    private readonly TextSetter cardGradeText = null!;

    [Part]
    private readonly TextSetter cardLevelText = null!;

    [Part]
    private readonly CardProgressPresenter cardProgressPresenter = null!;

    /// <summary>The ground in the colour of the grade.</summary>
    [Part]
    private readonly StateActivator gradeEffectActivator = null!;

    [Part]
    private readonly SceneObject newMark = null!;

    [Part]
    private readonly SceneObject? luckyText;

    /// <summary>Cards of the day stand in a light of their own.</summary>
    [Part]
    private readonly SceneObject? luckyEffect;

    protected override string EntrySound => grade >= ECardGrade.Legendary ? "legendary" : "card_reveal";

    protected override void OnSetup(int itemId, int itemCount, bool isNew, bool isLucky)
    {
        var row = tableFacade.GetTable<TableCard>()[itemId];
        grade = row.GetCardGrade();

        // the player's own card goes on counting while this one is still at its entrance
        var card = cardDeckQuery.GetCardInfo(itemId).CloneWithDetachReactive();
        card.Count.Value = GetBefore(card.Count.Value, itemCount);
        (trophy.Id, figure.Id) = (itemId, itemId);
        rewardCountText.SetCount(itemCount, EIntToStringFormat.XNumber);
        cardNameText.SetText(row.sid_name, text => grade.InColour(text));
        cardGradeText.SetText(grade.GetCardGradeSid(), text => grade.InColour(text));
        cardLevelText.SetTextFormat("card_level", card.Level.Value);
        cardProgressPresenter.Show(card, itemCount);
        gradeEffectActivator.SetState($"{grade}");
        newMark.SetActive(isNew);
        luckyText.SetActiveIfNotNull(isLucky);
        luckyEffect.SetActiveIfNotNull(isLucky);
    }

    protected override Task OnWait(CancellationToken token) => cardProgressPresenter.AnimateProgress(ProgressSeconds, token);
}
