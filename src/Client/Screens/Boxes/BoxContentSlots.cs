namespace Vorn.Tiel.UI;

using System.IO;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A box as large as life, its name and where it is from.</summary>
public sealed class SlotBoxTitlePresenter : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SceneObject boxNode = null!;

    [Part]
    private readonly TextSetter? arenaText;

    [Part]
    private readonly TextSetter? boxNameText;

    protected override void OnSetup(int boxId)
    {
        arenaText?.SetArena(tableFacade, boxId);
        boxNameText?.SetText(tableFacade.GetBoxSid(boxId));
        Place(tableFacade.GetBoxRidPrefab(boxId), Showing).FireAndForget();
    }

    private async Task Place(string key, CancellationToken showing)
    {
        if (await Stage.Assets.LoadAsync<Template>(key).While(showing) is not { } template)
            return;

        var box = template.Instantiate<ClipRewardBoxActor>(boxNode.Transform);
        Disposable.Create(box.Object, static made => made.Destroy()).DisposeOnHide(this);
        box.PlaySpawn();
    }
}

/// <summary>What a box holds for certain: coins, cards and runes. The piece <c>BoxFacts</c> draws it.</summary>
[JoinsParts("BoxFacts")]
public sealed class SlotSimpleBoxRewardInfoPresenter : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SceneObject? rewardGoldNode;

    [Part]
    private readonly SceneObject? rewardCardNode;

    [Part]
    private readonly SceneObject? rewardRuneNode;

    [Part]
    private readonly Label? rewardGoldText;

    [Part]
    private readonly Label? rewardCardCountText;

    [Part]
    private readonly Label? rewardRuneCountText;

    /// <summary>"Gold" or "Onyx".</summary>
    [Part]
    private readonly StateActivator? rewardActivator;

    protected override void OnSetup(int boxId)
    {
        if (tableFacade.GetBox(boxId) is not { } box)
            return;

        var isGold = box.gold_min > 0 || box.gold_max > 0;
        var (least, most) = isGold ? (box.gold_min, box.gold_max) : (box.onyx_min, box.onyx_max);
        if (least > most)
            throw new InvalidDataException($"tc_box({boxId}) [gold_min] is greater than [gold_max]");

        rewardGoldNode.SetActiveIfNotNull(most > 0);
        rewardGoldText.SetTextIfNotNull(least < most ? $"{Numerals.Write(least)} ~ {Numerals.Write(most)}" : Numerals.Write(most));
        rewardActivator?.SetState(isGold ? "Gold" : "Onyx");

        var hasOneMore = box.GetBoxType().IsOfLegendaryGroup();
        rewardCardNode.SetActiveIfNotNull(box.card_total > 0);
        rewardCardCountText.SetTextIfNotNull($"x{box.card_total + (hasOneMore ? 1 : 0)}");

        var runes = box.CountRunes();
        var mayHaveOneMore = box.rune_type_bp_4 > 0;
        rewardRuneNode.SetActiveIfNotNull(runes > 0 || mayHaveOneMore);
        rewardRuneCountText.SetTextIfNotNull(mayHaveOneMore ? $"{runes}~{runes + 1}" : $"{runes}");
    }
}

/// <summary>
/// How many rare cards and better are in a box for certain, the best first, and what luck may add. The piece <c>BoxGrades</c> draws it; it hides
/// when there is nothing to tell.
/// </summary>
[JoinsParts("BoxGrades")]
public sealed class SlotBoxRewardContainsCardInfoPresenter : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SlotGetCardGradeAndCountPresenter[] containCardInfos = null!;

    /// <summary>The best grade that may be in it.</summary>
    [Part]
    private readonly SlotGetCardGradeAndCountPresenter containableCardInfo = null!;

    protected override void OnSetup(int boxId)
    {
        var box = tableFacade.GetBox(boxId);
        var onTop = box?.GetBoxType().IsOfLegendaryGroup() == true ? 1 : 0;
        var certain =
            box?.GetGradeCounts()
                .Select(grade => grade.Grade == ECardGrade.Legendary ? (grade.Grade, Count: grade.Count + onTop) : grade)
                .Where(static grade => grade.Count > 0)
                .ToArray()
            ?? [];
        PresenterUtility.ShowWithModels(
            containCardInfos,
            certain.Select(static grade => ((ECardGrade, int)?)grade),
            (slot, grade) => slot.HideOnHide(this).Show(grade!.Value.Item1, grade.Value.Item2)
        );

        var possible = box?.GetGradeProbability().FirstOrDefault(static grade => grade.BasisPoints > 0).Grade ?? ECardGrade.Undefined;
        var isBetter = possible > certain.FirstOrDefault().Grade;
        if (isBetter)
            containableCardInfo.HideOnHide(this).Show(possible, 1);
        else
            containableCardInfo.Hide();
        SetActive(isBetter || certain.Length > 0);
    }
}
