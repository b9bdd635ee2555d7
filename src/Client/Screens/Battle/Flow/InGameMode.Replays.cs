namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.IO;
using R3;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <content>Battles that were played before: nobody plays them, and they have no result.</content>
public sealed partial class InGameMode
{
    [Inject]
    private IGlobalTouchEvent touches = null!;

    /// <summary>Of a host or of a client, as the file's name says.</summary>
    public void StartReplayGame(string filePath)
    {
        if (string.IsNullOrEmpty(filePath))
            HrLogger.w("리플레이 파일 경로가 없음");

        var extension = Path.GetExtension(filePath);
        var isHost = extension.StartsWith(".hrpl_", StringComparison.Ordinal);
        if (filePath.Length > 0 && !isHost && !extension.StartsWith(".crpl_", StringComparison.Ordinal))
            HrLogger.e("-76080|리플레이 파일 확장자를 인식할 수 없음.");
        else if (filePath.Length > 0)
            StartReplayGame(isHost ? HostReplayData.Load(filePath, default) : ClientReplayData.Load(filePath, default));
        if (!game.IsClientRunning)
            main.GiveUp(); // nobody waits for a battle that can't be shown
    }

    public void StartReplayGame(BaseReplayData? replayData)
    {
        if (replayData is null)
            return;

        FollowBattle();
        touches.LockInput().AddTo(disposable);
        if (!game.StartReplayGame(replayData))
            return;

        if (game.DataInit)
            InitData().FireAndForget();
        else
            game.OnDataInit.Take(1).Subscribe(_ => InitData().FireAndForget()).AddTo(disposable);
    }
}
