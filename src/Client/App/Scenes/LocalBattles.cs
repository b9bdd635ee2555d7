namespace Vorn.Tiel;

using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Model;

/// <summary>Leads the player of this device into battles against the computer, one after the other.</summary>
public sealed class LocalBattles(LocalPlayer player, SceneProcessor sceneProcessor, SceneParameterHolderModel sceneParameterHolderModel)
{
    private GameMode lastMode = GameMode.pvp_random;

    public Task Play(GameMode mode)
    {
        lastMode = mode;
        var parameter = sceneParameterHolderModel.GetOrCreateInGameSceneParameter();
        (parameter.gameMode, parameter.preload, parameter.bot) = (mode, true, player.FindOpponent());
        return sceneProcessor.ChangeScene(SceneProcessor.SceneNameFromGameMode(mode), false, false);
    }

    public Task PlayAgain() => Play(lastMode);
}
