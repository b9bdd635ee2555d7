namespace Vorn.Tiel.Tutorials;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Leads the player from their first box to a card that can be levelled up, and back to the battles.</summary>
public sealed class CardLevelUpTutorialProcessor : FeatureTutorialProcessor
{
    private const int IntroDialogId = 401;

    /// <summary>Where whoever speaks leaves the cards and the arrow free.</summary>
    private const float BelowCards = 560;

    private readonly CountCanLevelUpCard levelUpCardCount;

    public CardLevelUpTutorialProcessor(
        ITutorialModel tutorialModel,
        TutorialUtility tutorialUtility,
        IScreenLock screenLock,
        TableFacade tableFacade,
        ServerResponseMap responseMap
    )
        : base(ETutorialType.CardLevelUp, tutorialModel, tutorialUtility, screenLock) =>
        levelUpCardCount = new CountCanLevelUpCard(tableFacade, responseMap).AddToModel(this);

    public Task Run() =>
        Run(
            () => levelUpCardCount.Value.CurrentValue < 1 ? "[Tutorial] CardLevelUp Tutorial - 아직 업그레이드 가능한 카드가 없음." : null,
            Teach
        );

    private async Task Teach()
    {
        if (TutorialModel.GetIsComplete(ETutorialType.Main))
        {
            await TutorialModel.RequestSave(ECardLevelUpTutorialStep.Complete);
            return;
        }

        await Begin(() => TutorialModel.RequestSave(ECardLevelUpTutorialStep.Intro));
        var screen =
            TutorialUtility.ResolveOnOutGame<ITutorialHelperOutGame>()
            ?? throw new InvalidOperationException("[Tutorial] Levels are taught on the main screen.");
        await PointAt(screen.NavigationWispMenu, EArrowDirection.RightBottom);
        if (screen.GetUpgradeAvailableCardNode() is { } card)
            await LevelUp(screen, card);
        else
            Log.Error("-76170|[Tutorial] 알수없는 예외상황, 업그레이드가 가능한 카드가 없다. 그냥 완료 처리. ");
        await TutorialModel.RequestSave(ECardLevelUpTutorialStep.Complete);
    }

    private async Task LevelUp(ITutorialHelperOutGame screen, SceneObject card)
    {
        var dialog = await TutorialUtility.ShowImageDialog(IntroDialogId, BelowCards);
        using (Disposable.Create(dialog, static clip => clip.Hide()))
            await PointAt(card, EArrowDirection.RightBottom);
        var upgradeButton = await TutorialUtility.WaitForObjectActive(screen.CardUpgradeButton, Ending);
        var upgraded = screen.OnCardUpgradeComplete.Next(Ending);
        await PointAt(upgradeButton, EArrowDirection.RightBottom);
        var okButton = await upgraded;
        if (!await TutorialUtility.Celebrate(okButton, Ending))
            await PointAt(okButton.Object, EArrowDirection.RightBottom);
        await PointAt(screen.CardInfoCloseButton?.Object, EArrowDirection.RightTop);
        await PointAt(screen.NavigationBattleMenu, EArrowDirection.RightBottom);
    }
}
