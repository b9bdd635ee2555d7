namespace Vorn.Tiel.CommonPacket.Utils;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Net.NetworkInformation;
using System.Threading;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Data;
using Vorn.Tiel.Settings;

/// <summary>Measures how far the regions are in which battles can run. The lobby chooses by it where two players meet.</summary>
/// <param name="addresses">The host to ask in each region.</param>
/// <param name="time">The clock.</param>
public sealed class PingChecker(IReadOnlyDictionary<string, string> addresses, TimeProvider? time = null)
{
    /// <summary>What a ping counts for that nobody answered, in milliseconds.</summary>
    private const int Lost = 1000;

    private const int FirstTries = 7;
    private const int LaterTries = 2;
    private static readonly TimeSpan TryBreak = TimeSpan.FromMilliseconds(300);
    private static readonly TimeSpan RoundBreak = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan PauseBreak = TimeSpan.FromSeconds(5);
    private static PingChecker? instance;

    private readonly TimeProvider time = time ?? TimeProvider.System;
    private readonly ConcurrentDictionary<string, float> checkResult = new();
    private IReadOnlyList<string> checkRegionList = ["us-west-2", "ap-northeast-2", "eu-central-1"];
    private CancellationTokenSource? run;
    private Func<string, Task<int>>? customPingAction;
    private volatile bool paused;

    /// <summary>The application's own, for the regions of its settings.</summary>
    public static PingChecker Instance => instance ??= new(SettingsAsset.Load<PingCheckSetting>("PingCheckSetting").PingCheckAddr);

    public IReadOnlyDictionary<string, string> Addresses => addresses;

    /// <summary>Whether every region was measured once.</summary>
    public bool Initialized { get; private set; }

    /// <summary>Begins to measure. Does nothing while it is being done.</summary>
    /// <param name="regions">None leaves them as they were.</param>
    /// <param name="customPing">Pings a host and gives milliseconds, or less than 0 if nobody answered; none pings as the system does.</param>
    public void Start(IReadOnlyList<string>? regions = null, Func<string, Task<int>>? customPing = null)
    {
        if (run is not null)
            return;

        customPingAction = customPing;
        if (regions is { Count: > 0 })
            checkRegionList = [.. regions];
        paused = false;
        run = new CancellationTokenSource();
        _ = DoWork(run);
    }

    public void Stop()
    {
        run?.Cancel();
        run = null;
        customPingAction = null;
    }

    /// <summary>Measures no more after the round under way: a battle needs the line.</summary>
    public void Pause() => paused = true;

    public void Resume() => paused = false;

    public bool IsPaused() => paused;

    public PacketPingList ToPacket()
    {
        var packet = new PacketPingList();
        foreach (var region in checkRegionList)
            if (checkResult.TryGetValue(region, out var ping))
                packet.Pings[region] = (int)ping;
        return packet;
    }

    /// <summary>The average of some pings to a host. Each that is lost is tried again, up to twice the number.</summary>
    public async Task<int> Check(string host, int tryCount, CancellationToken token)
    {
        long total = 0;
        var tries = tryCount;
        for (var i = 0; i < tries; i++)
        {
            if (token.IsCancellationRequested)
                return Lost;

            if (await PingOnce(host) is var ping and >= 0)
            {
                total += ping;
            }
            else
            {
                total += Lost;
                tries = Math.Min(tries + 1, 2 * tryCount);
            }

            await Task.Delay(TryBreak, time, CancellationToken.None);
        }

        return (int)(total / tries);
    }

    public override string ToString() =>
        !Initialized
            ? "ping result: not initialized."
            : "ping result:\n"
                + string.Concat(
                    checkResult.Select(pair => string.Create(CultureInfo.InvariantCulture, $"{pair.Key, 15}: {pair.Value:F1}\n"))
                );

    private async Task DoWork(CancellationTokenSource running)
    {
        var token = running.Token;
        try
        {
            await CheckAll(token);
            Initialized |= !token.IsCancellationRequested;
            CommonLogger.Log(LogLevel.Debug, ToString());
            await Task.Delay(RoundBreak, time, token);
            while (true)
            {
                if (paused)
                {
                    await Task.Delay(PauseBreak, time, token);
                    continue;
                }

                foreach (var (region, host) in FindHosts())
                    checkResult[region] = checkResult[region] * 0.7f + await Check(host, LaterTries, token) * 0.3f;
                await Task.Delay(RoundBreak, time, token);
            }
        }
        catch (OperationCanceledException) when (token.IsCancellationRequested)
        {
            CommonLogger.Log(LogLevel.Debug, "ping check end");
        }
        catch (Exception e)
        {
            CommonLogger.LogException(e, $"ping check exception.\n{e}", LogLevel.Error);
            if (run == running)
                run = null;
        }
    }

    /// <summary>The first round: all regions at once.</summary>
    private async Task CheckAll(CancellationToken token)
    {
        var checks = FindHosts().Select(region => (region.Name, Result: Check(region.Host, FirstTries, token))).ToArray();
        foreach (var (region, result) in checks)
            checkResult[region] = await result;
    }

    private IEnumerable<(string Name, string Host)> FindHosts()
    {
        foreach (var region in checkRegionList)
        {
            if (addresses.TryGetValue(region, out var host))
                yield return (region, host);
            else
                CommonLogger.Log(LogLevel.Warning, $"Invalid region ({region})");
        }
    }

    /// <returns>Less than 0 when nobody answered.</returns>
    private async Task<int> PingOnce(string host)
    {
        var customPing = customPingAction;
        var failure = $"{(customPing == null ? "" : "Custom ")}Ping check failed. ({host})";
        try
        {
            var ping = await (customPing ?? SendEcho)(host);
            if (ping < 0)
                CommonLogger.Log(LogLevel.Debug, failure);
            return ping;
        }
        catch (Exception e)
        {
            CommonLogger.Log(LogLevel.Debug, $"{failure}\n{e}");
            return -1;
        }
    }

    private static async Task<int> SendEcho(string host)
    {
        using var ping = new Ping();
        var reply = await ping.SendPingAsync(host, Lost);
        return reply.Status == IPStatus.Success ? (int)reply.RoundtripTime : -1;
    }
}
