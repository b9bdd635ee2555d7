namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Reveals a card and introduces it, if it is a new one.</summary>
public abstract class ClipOneCardPresenter : ClipOneRewardPresenter
{
    [Inject]
    private readonly ICardDeckQuery cardDeckQuery = null!;

    [Inject]
    private readonly RewardSequenceProcessor? rewardSequenceProcessor;

    [Part]
    private readonly ClipRewardCardActor cardActor = null!;

    protected override ClipRewardItemActor Actor => cardActor;

    protected override bool IsNew(int itemId) => cardDeckQuery.IsNewCard(itemId);

    protected override Task Introduce(int itemId) => rewardSequenceProcessor?.PlayNewCardSequence(itemId) ?? Task.CompletedTask;
}

/// <summary>A card that the player knew to get.</summary>
[ResourceKey("Clip_Single_Reward_Card")]
public sealed class ClipSingleRewardCardPresenter : ClipOneCardPresenter;

/// <summary>A card that chance has chosen.</summary>
[ResourceKey("Clip_Rcard_Reward_01")]
public sealed class ClipRandomCardRewardPresenter : ClipOneCardPresenter;
