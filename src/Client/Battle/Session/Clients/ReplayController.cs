namespace Vorn.Tiel.HostRender.System.Client;

using global::System;
using global::System.Globalization;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.HostRender.Utility;
using BattleClient = Vorn.Tiel.Host.Network.Client;

/// <summary>Writes down a battle as a client experiences it, so that its faults can be looked at again.</summary>
public sealed class ReplayController
{
    private readonly ClientReplayData data;
    private readonly TimeProvider time;

    public ReplayController(BattleClient client, TimeProvider time)
    {
        this.time = time;
        data = new ClientReplayData(client.IdUser, time);
        client.SetDiary(data);
    }

    /// <summary>Writes a file with all that has happened so far. A failure doesn't concern the battle.</summary>
    public void Save(int lastTick)
    {
        try
        {
            data.EndTick = lastTick;
            var name = ClientReplayData.ClientName.Replace(' ', '_').Replace('.', '_');
            var now = time.GetLocalNow().ToString("MM_dd__HH_mm_ss", CultureInfo.InvariantCulture);
            data.Save($"v{BaseReplayData.ReplayVersion}_{name}__{now}", BaseReplayData.SaveFormatType.Bin);
        }
        catch (Exception e)
        {
            HrLogger.e($"-76104|client replay data 저장 실패 : {e}");
        }
    }
}
