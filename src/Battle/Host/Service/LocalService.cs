namespace Vorn.Tiel.Host.Service;

using System;
using System.Globalization;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.Utils;

/// <summary>A battle on this device. It writes down what was asked of the host, and keeps that when the battle is over.</summary>
public sealed class LocalService : BaseService
{
    private readonly TimeProvider time;
    private readonly HostReplayData replayData;

    public LocalService(int serviceId, Host host, int hostUpdatePerSec, TimeProvider time)
        : base(serviceId, host, hostUpdatePerSec, time)
    {
        this.time = time;
        replayData = new HostReplayData(host.InitData);
        host.SetDiary(replayData);
    }

    public override string GetServiceName() => $"local_service_{ServiceId}";

    protected override void OnStop()
    {
        // A battle that was left has no replay.
        if (Host.Result is not { } result)
            return;

        var now = time.GetLocalNow().ToString("MM_dd__HH_mm_ss", CultureInfo.InvariantCulture);
        var fileName = $"v{BaseReplayData.ReplayVersion}_{GetServiceName()}__{now}";
        replayData.SetResult(result);
        try
        {
            replayData.Save(fileName, BaseReplayData.SaveFormatType.Text);
            replayData.Save(fileName, BaseReplayData.SaveFormatType.Base64);
        }
        catch (Exception e)
        {
            // The disk may be full. The battle is over all the same, and the next one must be able to begin.
            HostLogger.LogException(e, $"The replay {fileName} was not saved.\n{e}", LogLevel.Error);
        }
    }
}
