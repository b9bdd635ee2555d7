namespace Vorn.Tiel.HostRender.System;

using global::System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.Service;
using Vorn.Tiel.HostRender.Utility;

/// <summary>Battles that were played before.</summary>
public sealed partial class HRGame
{
    /// <summary>Whether a recorded battle is shown: nobody at this device plays.</summary>
    private bool replay;

    /// <summary>Starts a replay of a battle, or of what one client saw of it.</summary>
    /// <returns>Not while another battle runs.</returns>
    public bool StartReplayGame(BaseReplayData replayData)
    {
        if (service != null)
        {
            HrLogger.e("-76058|[HostReplay] 이미 존재하는 service가 있음");
            return false;
        }

        if (client != null)
        {
            HrLogger.e("-76059|[HostReplay] 이미 존재하는 Client가 있음");
            return false;
        }

        WarnOfOtherRules(replayData);
        var userId = replayData.GetIdUser(0);
        IHRClient? watching = null;
        try
        {
            switch (replayData)
            {
                case HostReplayData host:
                    service = ReplayService.Create(host, time);
                    watching = new HRClient(userId, false, time);
                    (GameMode, RuleType) = ((GameMode)host.GetInitData().GameMode, (RuleType)host.GetInitData().RuleType);
                    break;
                case ClientReplayData seen when seen.GetInitData() is { } state:
                    service = DummyService.Create(seen, time);
                    watching = new HRReplayClient(seen, time);
                    (GameMode, RuleType) = ((GameMode)state.GameMode, (RuleType)state.RuleType);
                    break;
            }
        }
        catch (Exception e) // a damaged file may hold a battle that nobody could ever play
        {
            HrLogger.e($"-76060|[HostReplay] service 생성 실패 : {e}");
            return false;
        }

        if (service is null || watching is null)
        {
            HrLogger.e("-76060|[HostReplay] service 생성 실패");
            return false;
        }

        (PlayerUserId, replay) = (userId, true);
        serviceTickPerSec = NormalTickPerSec;
        Join(watching, service);
        service.Start();
        return true;
    }

    /// <summary>With other tables or rules a battle goes another way than it went. It is shown all the same.</summary>
    private static void WarnOfOtherRules(BaseReplayData replayData)
    {
        if (replayData.SavedClientMainHash != BaseReplayData.ClientMainHash)
            HrLogger.w($"[HostReplay] Table hash mismatch {replayData.SavedClientMainHash}/{BaseReplayData.ClientMainHash}");
        if (replayData.SavedHostRevision != BaseReplayData.HostRevision)
            HrLogger.w($"[HostReplay] Revision mismatch {replayData.SavedHostRevision}/{BaseReplayData.HostRevision}");
    }
}
