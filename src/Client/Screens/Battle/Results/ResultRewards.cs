namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Text;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;
using static global::TableExtension;

/// <summary>What a battle has brought, one beside the other; what it hasn't isn't there.</summary>
[JoinsParts]
public sealed class ResultRewards : Component
{
    /// <summary>A box drops into place when everything else has been seen, and gives way as it lands.</summary>
    private static readonly Movement Fall = new(1.1f, FallDown);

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

    [Part]
    private readonly TextSetter? rewardVBoxName;

    /// <summary>What the box was for, or how long it takes to unlock.</summary>
    [Part]
    private readonly TextSetter? rewardVBoxText;

    /// <summary>Shows when there is no box.</summary>
    [Part]
    private readonly SceneObject? rewardVBoxFull;

    /// <summary>Why there is none.</summary>
    [Part]
    private readonly TextSetter? noBoxText;

    /// <summary>An event's bonus is told apart from the rest.</summary>
    public void Set(in InGameRewardInfo reward) =>
        Set(reward, 0, reward.Gold - reward.EventBurstGoldBonus, reward.Gem - reward.EventBurstGemBonus);

    /// <summary>Gold that everybody gets is told apart; an event's bonus is named, and part of the amounts.</summary>
    public void SetShared(in InGameRewardInfo reward, int defaultGold)
    {
        var common = Math.Min(reward.Gold, defaultGold);
        Set(reward, common, reward.Gold - common, reward.Gem);
    }

    /// <param name="boxId">0 for none.</param>
    /// <param name="reason">What the box was for, where that has to be said, or how long it takes to unlock.</param>
    public void SetBox(int boxId, TextSetter.Setter? reason = null)
    {
        rewardVBoxText.SetActiveIfNotNull(reason != null);
        rewardVBoxText?.Set(reason);
        rewardVBox.SetActiveIfNotNull(boxId >= 1);
        rewardVBoxFull.SetActiveIfNotNull(boxId < 1);
        if (boxId < 1)
            return;

        rewardVBoxName.SetTextIfNotNull(tableFacade.GetItemNameSid(boxId) ?? "");
        rewardVBoxIcon.SetSprite(spriteAssetContainer, tableFacade.GetItemIconRid(boxId));
        rewardVBoxIcon?.Area.Play(Fall);
    }

    /// <summary>Says why there is no box, in place of that all places are taken.</summary>
    public void ExplainNoBox(TextSetter.Setter reason) => noBoxText?.Set(reason);

    private void Set(in InGameRewardInfo reward, int defaultGold, int gold, int gem)
    {
        Show(rewardSoul, rewardSoulCount, reward.Soul);
        Show(rewardDefaultGold, rewardDefaultGoldCount, defaultGold);
        Show(rewardGold, rewardGoldCount, gold);
        Show(rewardGem, rewardGemCount, gem);
        Show(rewardRaidToken, rewardRaidTokenCount, reward.RaidToken);
        SetBox(reward.BoxId, reward.BoxSeconds > 0 ? ShowTime(reward.BoxSeconds) : null);
        if (reward.NoReward == ENoReward.GivenUpAtOnce)
            ExplainNoBox(TextSetter.FromSid("ingame_too_short"));
        var hasBurst = reward.EventBurstRewardType != EEventBurstRewardType.Undefined;
        Show(rewardEventBurst?.Object, rewardEventBurstCount, hasBurst ? reward.EventBurstRewardCount : 0);
        rewardEventBurst?.SetState($"{reward.EventBurstRewardType}");
    }

    private static TextSetter.Setter ShowTime(int seconds) =>
        text => text.SetMarkup(Markup.Of($"<sprite name=Clock> {text.GetTimeFormat(seconds)}"));

    private static Moment FallDown(float t)
    {
        const float begin = 0.45f;
        const float landing = 0.68f;
        if (t < begin)
            return new Moment(Alpha: 0);
        if (t >= landing)
            return new Moment(1, 1 + 0.3f * (1 - Ease.SlapOn.At((t - landing) / (1 - landing))));

        var way = (t - begin) / (landing - begin);
        return new Moment(1, 0.88f, Up: 700 * (1 - way * way));
    }

    private static void Show(SceneObject? element, TextSetter? count, int amount)
    {
        element.SetActiveIfNotNull(amount >= 1);
        count.SetRawTextIfNotNull(Numerals.Write(amount));
    }
}
