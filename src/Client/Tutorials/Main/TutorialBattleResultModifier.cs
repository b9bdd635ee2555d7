namespace Vorn.Tiel.Tutorials;

using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;

/// <summary>Lets the server reward a victory in a battle that it knows nothing of: for the step that the player reaches by it.</summary>
public sealed class TutorialBattleResultModifier(
    ITutorialModel tutorialModel,
    SceneParameterHolderModel sceneParameterHolderModel,
    ServerResponseMap records,
    EMainTutorialStep step
) : ISingleGameResultModifier
{
    /// <summary>Whether the battle's result is known.</summary>
    public bool Modified { get; private set; }

    public bool Win { get; private set; }

    public async Task<SingleGameResult> GetSingleGameResult(bool win)
    {
        Win = win;
        try
        {
            return win ? await RequestReward() : default;
        }
        finally
        {
            Modified = true;
        }
    }

    private async Task<SingleGameResult> RequestReward()
    {
        var before = Standing();
        var (response, _) = await tutorialModel.RequestSave(step);
        var gained = BattleResultData.Create(response);
        var now = Standing();
        var last = sceneParameterHolderModel.GetOrCreateOutGameSceneParameter().GetOrCreateLastBattleResult();
        last.IsWin = true;
        last.Mode = GameMode.test_single;
        last.Crown = gained.Season.Crown;
        last.Soul = gained.Season.Soul;
        last.RewardBoxId = gained.VBox.ItemId;
        last.RewardBoxSlot = gained.VBox.Slot;
        last.NewBandId = now.Band != before.Band ? now.Band : 0;
        last.ReceiveBoxUnlockTime = now.UnlockBoxTime > before.UnlockBoxTime;
        return new SingleGameResult(gained.Season.Crown, gained.Season.Soul, 0, gained.VBox.ItemId);
    }

    private (int Band, int UnlockBoxTime) Standing() =>
        (
            records.Get<RMSeason>().GetValueOrDefault(records.Get<RMSeasonSchedule>().Season)?.BandId ?? 0,
            records.Get<RMLastTimestamp>().BuffUnlockBoxTimeU.CurrentValue
        );
}
