namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.FX;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Reveals a card and introduces it, if it is a new one.</summary>
public abstract class ClipOneCardPresenter : ClipOneRewardPresenter
{
    [Inject]
    private readonly ICardDeckQuery cardDeckQuery = null!;

    [Inject]
    private readonly RewardSequenceProcessor rewardSequenceProcessor = null!;

    [Part]
    private readonly ClipRewardCardActor cardActor = null!;

    protected override ClipRewardItemActor Actor => cardActor;

    protected override bool IsNew(int itemId) => cardDeckQuery.IsNewCard(itemId);

    protected override Task Introduce(int itemId) => rewardSequenceProcessor.PlayNewCardSequence(itemId);
}

/// <summary>A card that the player knew to get.</summary>
[ResourceKey("Clip_Single_Reward_Card")]
public sealed class ClipSingleRewardCardPresenter : ClipOneCardPresenter;

/// <summary>A card that chance has chosen. Its back comes first and tells the grade.</summary>
[ResourceKey("Clip_Rcard_Reward_01")]
public sealed class ClipRandomCardRewardPresenter : ClipOneCardPresenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly Image rCardImage = null!;

    /// <summary>Its state "Turn" brings the back and turns it over.</summary>
    [Part]
    private readonly Animator backAnimator = null!;

    protected override async Task Herald(int itemId, CancellationToken tap)
    {
        rCardImage.SetSprite(spriteAssetContainer, SpriteNameUtility.GetRCardIconName(tableFacade.GetCardGrade(itemId)));
        backAnimator.SetActive(true);
        CommonSFXDefines.Play("card_draw");
        await backAnimator.WaitForAnimatorState("Turn", tap, false);
        backAnimator.SetActive(false);
    }
}
