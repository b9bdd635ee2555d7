namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>What a battle has brought, one beside the other; what it hasn't isn't there.</summary>
[JoinsParts]
public sealed class ResultRewards : Component
{
    [Inject]
    private readonly ISpriteAssetContainer? spriteAssetContainer;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SceneObject? rewardGold;

    [Part]
    private readonly TextSetter? rewardGoldCount;

    [Part]
    private readonly SceneObject? rewardGem;

    [Part]
    private readonly TextSetter? rewardGemCount;

    [Part]
    private readonly SceneObject? rewardSoul;

    [Part]
    private readonly TextSetter? rewardSoulCount;

    [Part]
    private readonly SceneObject? rewardRaidToken;

    [Part]
    private readonly TextSetter? rewardRaidTokenCount;

    [Part]
    private readonly SceneObject? rewardVBox;

    [Part]
    private readonly Image? rewardVBoxIcon;

    /// <summary>Shows when there is no box.</summary>
    [Part]
    private readonly SceneObject? rewardVBoxFull;

    /// <summary>Why there is none.</summary>
    [Part]
    private readonly TextSetter? noBoxText;

    /// <summary>A bonus is told apart from the rest.</summary>
    public void Set(in InGameRewardInfo reward)
    {
        Show(rewardSoul, rewardSoulCount, reward.Soul);
        Show(rewardGold, rewardGoldCount, reward.Gold - reward.EventBurstGoldBonus);
        Show(rewardGem, rewardGemCount, reward.Gem - reward.EventBurstGemBonus);
        Show(rewardRaidToken, rewardRaidTokenCount, reward.RaidToken);
        SetBox(reward.BoxId);
    }

    public void SetBox(int boxId)
    {
        rewardVBox.SetActiveIfNotNull(boxId >= 1);
        rewardVBoxFull.SetActiveIfNotNull(boxId < 1);
        if (boxId >= 1 && spriteAssetContainer != null)
            rewardVBoxIcon.SetSprite(spriteAssetContainer, tableFacade.GetItemIconRid(boxId));
    }

    /// <summary>Says why there is no box, in place of that all places are taken.</summary>
    public void ExplainNoBox(string text) => noBoxText.SetRawTextIfNotNull(text);

    private static void Show(SceneObject? element, TextSetter? count, int amount)
    {
        element.SetActiveIfNotNull(amount >= 1);
        count.SetRawTextIfNotNull($"{amount}");
    }
}
