namespace Vorn.Tiel.UI;

using System.Linq;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>How many stars the units of a card have together.</summary>
public class UISlotStarPresenter : Presenter<ReadOnlyReactiveProperty<int>, RuleType, int, int, FactionType>
{
    private static readonly int FeedBackTrigger = Animator.Hash("Feedback");

    [Part]
    private readonly Animator? animator;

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
            animator?.SetTrigger(FeedBackTrigger);
        starCountText.SetRawText($"{star}");
        lastStarCount = star;
    }
}
