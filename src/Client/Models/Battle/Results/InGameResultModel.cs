namespace Vorn.Tiel.Model;

using System.Threading.Tasks;

/// <summary>What the end of a battle shows, and the way out of it.</summary>
public abstract class InGameResultModel(SceneProcessor sceneProcessor, SceneParameterHolderModel sceneParameterHolderModel) : ModelBase
{
    /// <summary>Leaves the battle's scene. After a practice the main screen opens where it was begun.</summary>
    public virtual async Task RequestClose(BattleType battleType)
    {
        if (battleType == BattleType.Practice)
            sceneParameterHolderModel.GetOrCreateOutGameSceneParameter().NavigationType = ENavigationType.Deck;
        if (battleType is BattleType.Normal or BattleType.Practice)
            await sceneProcessor.LeaveBattle();
        else if (battleType == BattleType.Replay)
            await sceneProcessor.ChangeScene(SceneProcessor.ReplayScene, false, false);
    }
}
