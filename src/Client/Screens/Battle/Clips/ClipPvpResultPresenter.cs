namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.FX;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>How a battle against another player has ended, and what it has brought.</summary>
[ResourceKey("Clip_Pvp_Result")]
public sealed class ClipPvpResultPresenter : Presenter<IInGamePvpResultModel>
{
    [Inject]
    private readonly IInGameModel inGameModel = null!;

    [Inject]
    private readonly ISpriteAssetContainer? spriteAssetContainer;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly LocalBattles? localBattles;

    [Part]
    private readonly PlayerPlate ally = null!;

    [Part]
    private readonly PlayerPlate enemy = null!;

    [Part]
    private readonly SceneObject? allySurrender;

    [Part]
    private readonly SceneObject? enemySurrender;

    [Part]
    private readonly SceneObject? crownRoot;

    [Part]
    private readonly TextSetter? crownNum;

    [Part]
    private readonly SceneObject? rewardRoot;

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
    private readonly SceneObject? rewardVBox;

    /// <summary>Shows when there was no place for a box.</summary>
    [Part]
    private readonly SceneObject? rewardVBoxFull;

    [Part]
    private readonly Image? rewardVBoxIcon;

    [Part]
    private readonly SceneObject? rewardRaidToken;

    [Part]
    private readonly TextSetter? rewardRaidTokenCount;

    [Part]
    private readonly StateActivator? winLoseActivator;

    [Part]
    private readonly Button closeButton = null!;

    /// <summary>Leads straight into the next battle, where the opponents live on this device.</summary>
    [Part]
    private readonly Button? againButton;

    protected override void OnSetup(IInGamePvpResultModel model)
    {
        ally.Set(model.AllyPlayer, inGameModel.AllyDeck);
        enemy.Set(model.EnemyPlayer, inGameModel.EnemyDeck);
        ShowRewards(model);
        CommonSFXDefines.Play(model.Win ? "win" : "lose");
        SoundSystem.PlayBGM(CommonSFXDefines.Instance.FindSFX(model.Win ? "result_win" : "result_lose"))?.DisposeOnHide(this);
        ally.ShowMood(model.Win);
        enemy.ShowMood(!model.Win);
        enemySurrender.SetActiveIfNotNull(model is { Surrender: true, Win: true });
        allySurrender.SetActiveIfNotNull(model is { Surrender: true, Win: false });
        againButton.SetActiveIfNotNull(localBattles != null);
        againButton
            ?.OnClick.Take(1)
            .Subscribe(_ =>
            {
                localBattles!.PlayAgain().FireAndForget();
                Hide();
            })
            .DisposeOnHide(this);
        winLoseActivator?.SetState(model.Win ? "Win" : "Lose");
        closeButton
            .OnClick.Take(1)
            .Subscribe(_ =>
            {
                model.RequestClose(inGameModel.BattleType).FireAndForget();
                Hide();
            })
            .DisposeOnHide(this);
    }

    private static void Show(SceneObject? element, TextSetter? count, int amount)
    {
        element.SetActiveIfNotNull(amount >= 1);
        count.SetRawTextIfNotNull($"{amount}");
    }

    private void ShowRewards(IInGamePvpResultModel model)
    {
        var reward = model.RewardInfo;
        crownRoot.SetActiveIfNotNull(reward.Crown != 0);
        crownNum.SetRawTextIfNotNull(reward.Crown < 0 ? $"<color=red>{reward.Crown}</color>" : $"+{reward.Crown}");
        bool isRewarded = model is { EnableReward: true, Win: true };
        rewardRoot.SetActiveIfNotNull(isRewarded);
        if (!isRewarded)
            return;

        Show(rewardSoul, rewardSoulCount, reward.Soul);
        Show(rewardGold, rewardGoldCount, reward.Gold - reward.EventBurstGoldBonus);
        Show(rewardGem, rewardGemCount, reward.Gem - reward.EventBurstGemBonus);
        Show(rewardRaidToken, rewardRaidTokenCount, reward.RaidToken);
        rewardVBox.SetActiveIfNotNull(reward.BoxId >= 1);
        rewardVBoxFull.SetActiveIfNotNull(reward.BoxId < 1);
        if (reward.BoxId >= 1 && spriteAssetContainer != null)
            rewardVBoxIcon.SetSprite(spriteAssetContainer, tableFacade.GetItemIconRid(reward.BoxId));
    }
}
