namespace Vorn.Tiel.Replay;

using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Model;

/// <summary>What a file says of its battle, and why it can't be played.</summary>
public sealed class ReplaySelectionController
{
    private ReplaySelectionController(string selectedFile) => SelectedFile = selectedFile;

    public string SelectedFile { get; }

    /// <summary>Of all tables by which the battle was played.</summary>
    public string MainHash { get; private init; } = "";

    public GameMode GameMode { get; private init; }

    /// <summary>Empty for a battle that can be played.</summary>
    public string ErrorStr { get; private init; } = "";

    /// <summary>Shows the battle in the scene of its mode.</summary>
    /// <returns>Whether it has come so far.</returns>
    public async Task<bool> Play(SceneProcessor sceneProcessor, SceneParameterHolderModel sceneParameterHolderModel)
    {
        var scene = SceneProcessor.SceneNameFromGameMode(GameMode);
        if (scene.Length == 0)
            return false;

        var parameter = sceneParameterHolderModel.GetOrCreateInGameSceneParameter();
        (parameter.battleType, parameter.replayFilePath) = (BattleType.Replay, SelectedFile);
        (parameter.autoStart, parameter.preload) = (false, true);
        return await sceneProcessor.ChangeScene(scene, false, false);
    }

    public static ReplaySelectionController Read(string file)
    {
        BaseReplayData? replay = ReplayInfoController.IsHostReplay(file)
            ? HostReplayData.Load(file, default)
            : ClientReplayData.Load(file, default);
        var beginning = (replay as HostReplayData)?.GetInitData() ?? (replay as ClientReplayData)?.GetInitData();
        if (replay is null || beginning is null)
            return new(file) { ErrorStr = "리플레이 파일 로딩 실패" };

        return new(file)
        {
            MainHash = replay.SavedClientMainHash,
            GameMode = (GameMode)beginning.GameMode,
            ErrorStr =
                replay.SavedHostRevision == BaseReplayData.HostRevision
                    ? ""
                    : $"호스트 리비전이 달라서 플레이 할 수 없음 {replay.SavedHostRevision}/{BaseReplayData.HostRevision}",
        };
    }
}
