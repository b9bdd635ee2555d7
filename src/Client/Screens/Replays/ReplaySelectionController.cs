namespace Vorn.Tiel.Replay;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Replay;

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
