namespace Vorn.Tiel.UI;

using System;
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
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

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

    /// <summary>What an event adds, by its kind.</summary>
    [Part]
    private readonly StateActivator? rewardEventBurst;

    [Part]
    private readonly TextSetter? rewardEventBurstCount;

    /// <summary>Gold that everybody gets, in modes that tell it apart.</summary>
    [Part]
    private readonly SceneObject? rewardDefaultGold;

    [Part]
    private readonly TextSetter? rewardDefaultGoldCount;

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
    /// <param name="defaultGold">The part of the gold that everybody gets.</param>
    public void Set(in InGameRewardInfo reward, int defaultGold = 0)
    {
        int gold = reward.Gold - reward.EventBurstGoldBonus;
        Show(rewardSoul, rewardSoulCount, reward.Soul);
        Show(rewardDefaultGold, rewardDefaultGoldCount, Math.Min(gold, defaultGold));
        Show(rewardGold, rewardGoldCount, gold - Math.Min(gold, defaultGold));
        Show(rewardGem, rewardGemCount, reward.Gem - reward.EventBurstGemBonus);
        Show(rewardRaidToken, rewardRaidTokenCount, reward.RaidToken);
        SetBox(reward.BoxId);
        Show(rewardEventBurst?.Object, rewardEventBurstCount, reward.EventBurstRewardCount);
        rewardEventBurst?.SetState($"{reward.EventBurstRewardType}");
    }

    public void SetBox(int boxId)
    {
        rewardVBox.SetActiveIfNotNull(boxId >= 1);
        rewardVBoxFull.SetActiveIfNotNull(boxId < 1);
        if (boxId >= 1)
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
