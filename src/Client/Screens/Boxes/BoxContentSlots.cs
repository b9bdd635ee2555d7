namespace Vorn.Tiel.UI;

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

        bool isGold = box.gold_min > 0 || box.gold_max > 0;
        var (least, most) = isGold ? (box.gold_min, box.gold_max) : (box.onyx_min, box.onyx_max);
        rewardGoldNode.SetActiveIfNotNull(most > 0);
        rewardGoldText.SetTextIfNotNull(least < most ? $"{least:#,0} ~ {most:#,0}" : $"{most:#,0}");
        rewardActivator?.SetState(isGold ? "Gold" : "Onyx");

        // boxes of these groups have a legendary card on top
        bool hasOneMore =
            box.GetBoxType() is >= EBoxType.BoxLegendaryGroup1 and <= EBoxType.BoxLegendaryGroup4 or EBoxType.BoxLegendaryGroup5;
        rewardCardNode.SetActiveIfNotNull(box.card_total > 0);
        rewardCardCountText.SetTextIfNotNull($"x{box.card_total + (hasOneMore ? 1 : 0)}");

        int runes = box.rune_type_cnt_0 >= 1 ? box.rune_type_cnt_0 : box.GetRunTypeCounts().Sum(static type => type.Item2);
        bool mayHaveOneMore = box.rune_type_bp_4 > 0;
        rewardRuneNode.SetActiveIfNotNull(runes > 0 || mayHaveOneMore);
        rewardRuneCountText.SetTextIfNotNull(mayHaveOneMore ? $"{runes}~{runes + 1}" : $"{runes}");
    }
}

/// <summary>How many rare cards and better are in a box for certain, the best first.</summary>
public class SlotBoxRewardContainsCardInfoPresenter : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SlotGetCardGradeAndCountPresenter[] containCardInfos = null!;

    protected override void OnSetup(int boxId)
    {
        var counts = tableFacade.GetBox(boxId)?.GetGradeCounts().Where(static grade => grade.Item2 > 0).ToArray() ?? [];
        for (int i = 0; i < containCardInfos.Length; i++)
            if (i < counts.Length)
                containCardInfos[i].HideOnHide(this).Show(counts[i].Item1, counts[i].Item2);
            else
                containCardInfos[i].Hide();
    }
}
