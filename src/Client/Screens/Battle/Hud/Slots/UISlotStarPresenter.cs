namespace Vorn.Tiel.UI;

using System.Linq;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>How many stars the units of a card have together.</summary>
public class UISlotStarPresenter : Presenter<ReadOnlyReactiveProperty<int>, RuleType, int, int, FactionType>
{
    [Part]
    private readonly TextSetter? starCountText;

    private int lastStarCount;

    /// <summary>The cards that it is for.</summary>
    public int[] TargetCardIds { get; set; } = [];

    /// <summary>Whether it is for all cards.</summary>
    public bool AlwaysApplicable { get; set; }

    public bool IsApplicable(int cardId) => AlwaysApplicable || TargetCardIds.Contains(cardId);

    protected override void OnSetup(
        ReadOnlyReactiveProperty<int> starCount,
        RuleType ruleType,
        int cardId,
        int level,
        FactionType faction
    ) => starCount.Subscribe(this, static (count, widget) => widget.OnChangedStar(count)).DisposeOnHide(this);

    protected virtual void OnChangedStar(int star)
    {
        if (starCountText == null)
            return;

        if (lastStarCount < star)
            Area.Play(Movement.Jump);
        starCountText.SetRawText($"{star}");
        lastStarCount = star;
    }
}

/// <summary>Also says whether there are enough stars for what the card's units do together. A champion counts its units instead.</summary>
public sealed class UIDaviSlotStarPresenter : UISlotStarPresenter, IFrameStep
{
    [Inject]
    private readonly IWorldObserver worldObserver = null!;

    /// <summary>By how much they do: nothing, something, all.</summary>
    [Part]
    private readonly StateActivator powerState = null!;

    private ReadOnlyReactiveProperty<int> stars = null!;
    private (int CardId, FactionType Faction) side;
    private bool countsUnits;
    private (int First, int Second) steps;

    void IFrameStep.OnFrame()
    {
        if (!IsShow)
            return;

        var count = countsUnits ? worldObserver.GetUnitCount(side.CardId, side.Faction) : stars.CurrentValue;
        var state =
            steps.Second > 0 && count >= steps.Second ? "All"
            : count >= steps.First ? "Some"
            : "None";
        if (powerState.CurrentState != state)
            powerState.SetState(state);
    }

    protected override void OnSetup(ReadOnlyReactiveProperty<int> starCount, RuleType ruleType, int cardId, int level, FactionType faction)
    {
        base.OnSetup(starCount, ruleType, cardId, level, faction);
        var card = ConstCard.GetData(ruleType, cardId, level);
        (stars, side, countsUnits) = (starCount, (cardId, faction), card?.UnitBuffType == UnitBuffType.DamageUpByStarSum);
        steps = (card?.UnitBuffArg4 ?? int.MaxValue, card?.UnitBuffArg6 ?? 0);
    }
}
