namespace Vorn.Tiel.Server;

using System;
using System.Collections.Concurrent;
using System.IO;
using System.Linq;
using System.Net;
using System.Threading;
using Vorn.CommonData.Enum;

/// <summary>Hosts the battles of players who come over sockets.</summary>
internal sealed class BattleServer : IDisposable
{
    private static readonly DateTimeOffset FirstDay = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly TimeProvider time;
    private readonly Action<HostedBattle> onEnd;
    private readonly ConcurrentDictionary<int, HostedBattle> battles = new();
    private readonly FrameListener listener;
    private int lastId;

    /// <param name="folder">The server's.</param>
    /// <param name="time">The clock.</param>
    /// <param name="onEnd">Hears of each battle's end before its players do.</param>
    public BattleServer(string folder, TimeProvider time, Action<HostedBattle> onEnd)
    {
        this.time = time;
        this.onEnd = onEnd;

        // Beyond the battles of earlier runs: there is less than one a second.
        lastId = (int)(time.GetUtcNow() - FirstDay).TotalSeconds;
        listener = new FrameListener(Path.Join(folder, "battles.port"), link => new BattleSession(link, this));
    }

    public IPEndPoint EndPoint => listener.EndPoint;

    public TimeProvider Time => time;

    /// <summary>Whether somebody who plays alone may pause their battle and hurry it.</summary>
    public bool ObeysDevelopers { get; init; }

    /// <summary>Begins a battle. It waits for its players.</summary>
    public HostedBattle Start(GameMode mode, BattlePlayer first, BattlePlayer? second)
    {
        var battle = HostedBattle.Create(Interlocked.Increment(ref lastId), mode, first, second, time, Random.Shared);
        battle.Ended += onEnd;
        battle.Closed += () => battles.TryRemove(battle.ServiceId, out _);
        battles[battle.ServiceId] = battle;
        battle.Run();
        return battle;
    }

    public HostedBattle? Find(int idBattle) => battles.TryGetValue(idBattle, out var battle) ? battle : null;

    /// <summary>The battle in which a player still is.</summary>
    public HostedBattle? FindOf(int idUser) => battles.Values.FirstOrDefault(battle => !battle.HasEnded && battle.GetToken(idUser) != 0);

    public void Dispose()
    {
        listener.Dispose();
        foreach (var battle in battles.Values)
            battle.Stop();
    }
}
