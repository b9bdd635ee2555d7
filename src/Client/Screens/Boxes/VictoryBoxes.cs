namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <summary>What all that shows victory boxes has in common.</summary>
internal static class VictoryBoxes
{
    /// <summary>How long a box takes to unlock; half of it while boxes are faster.</summary>
    public static int GetUnlockSeconds(this TableFacade tableFacade, int rewardId, bool isBoost) =>
        tableFacade.GetTable<TableReward>().GetUnlockSeconds(rewardId, isBoost);

    /// <summary>Whether an advert opens it at once. Beginners learn to wait first.</summary>
    public static bool IsShortEnoughForAdvert(int seconds, ITutorialModel? tutorialModel) =>
        seconds <= BoxPrices.MostSecondsForAdvert && !tutorialModel.IsLearning();

    public static bool IsLearning(this ITutorialModel? tutorialModel) =>
        tutorialModel is not null && tutorialModel.MainTutorialStep.CurrentValue != EMainTutorialStep.CompleteAll;

    /// <summary>Whole seconds that are left, each once. The model counts in every frame.</summary>
    public static Observable<int> InSeconds(this Observable<float>? timer) =>
        (timer ?? Observable.Empty<float>()).Select(static left => (int)MathF.Ceiling(left)).DistinctUntilChanged();

    /// <summary>The picture of a box, which sleeps until it may be opened.</summary>
    public static Sprite GetPicture(EBoxType type, bool isAwake) =>
        (isAwake ? Icons.ReadyBoxes : Icons.Boxes)[Icons.GetBoxColour((int)type)];
}

/// <summary>A box that the player wants to open before its time.</summary>
/// <param name="Slot">1 to 4.</param>
/// <param name="TimeU">When it will be open; for one that doesn't unlock yet, how many seconds that takes.</param>
public readonly record struct VBoxOpenNowParam(int BoxId, int Slot, int TimeU);
