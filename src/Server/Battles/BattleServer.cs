namespace Vorn.Tiel.Server;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Net;
using System.Threading;
using Vorn.CommonData.Enum;

/// <summary>Hosts the battles of players who come over sockets.</summary>
internal sealed class BattleServer : IDisposable
{
    private static readonly DateTimeOffset FirstDay = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly string folder;
    private readonly PublishedContent content;
    private readonly TimeProvider time;
    private readonly Action<HostedBattle> onEnd;
    private readonly ConcurrentDictionary<int, HostedBattle> battles = new();
    private readonly Allowances<(int IdUser, int IdBattle)> returns;
    private readonly FrameListener listener;
    private int lastId;

    /// <summary>Goes on with the battles of the server before, and takes whoever comes.</summary>
    /// <param name="folder">The server's.</param>
    /// <param name="content">The tables by which battles are played.</param>
    /// <param name="places">The server's.</param>
    /// <param name="time">The clock.</param>
    /// <param name="hasResult">Whether a player has got what a battle brought.</param>
    /// <param name="onEnd">Hears of each battle's end before its players do.</param>
    public BattleServer(
        string folder,
        PublishedContent content,
        Places places,
        TimeProvider time,
        Func<int, int, bool> hasResult,
        Action<HostedBattle> onEnd
    )
    {
        this.folder = Directory.CreateDirectory(Path.Join(folder, "battles")).FullName;
        this.content = content;
        this.time = time;
        this.onEnd = onEnd;
        returns = new Allowances<(int, int)>(Limits.ReturnsPerMinute, time, TimeSpan.FromMinutes(1));

        // Beyond the battles of earlier runs: there is less than one a second.
        lastId = (int)(time.GetUtcNow() - FirstDay).TotalSeconds;
        foreach (var diary in BattleDiary.FindAll(this.folder))
            TakeUp(diary, hasResult);

        // Only now: whoever comes back to a battle that isn't there takes it for over.
        listener = new FrameListener(Path.Join(folder, "battles.port"), places, time, link => new BattleSession(link, this));
    }

    public IPEndPoint EndPoint => listener.EndPoint;

    public TimeProvider Time => time;

    /// <summary>Whether somebody who plays alone may pause their battle and hurry it.</summary>
    public bool ObeysDevelopers { get; init; }

    /// <summary>Players whose battle couldn't go on.</summary>
    public List<int> Losers { get; } = [];

    /// <summary>Begins a battle. It waits for its players.</summary>
    public HostedBattle Start(GameMode mode, BattlePlayer first, BattlePlayer? second)
    {
        var battle = HostedBattle.Create(Interlocked.Increment(ref lastId), mode, first, second, time, Random.Shared);
        battle.Keep(BattleDiary.Begin(folder, Rules, battle));
        Run(battle);
        return battle;
    }

    /// <summary>Whether a player may come to their battle once more. Clients try again until they may.</summary>
    public bool MayCome(int idUser, int idBattle) => returns.Take((idUser, idBattle));

    public HostedBattle? Find(int idBattle) => battles.TryGetValue(idBattle, out var battle) ? battle : null;

    /// <summary>The battle in which a player still is.</summary>
    public HostedBattle? FindOf(int idUser) => battles.Values.FirstOrDefault(battle => !battle.HasEnded && battle.GetToken(idUser) != 0);

    public void Dispose()
    {
        listener.Dispose();
        foreach (var battle in battles.Values)
            battle.Stop();
    }

    private string Rules => BattleDiary.GetRules(content.BattleHash);

    private void TakeUp(BattleDiary diary, Func<int, int, bool> hasResult)
    {
        if (diary.People.Any(idUser => hasResult(idUser, diary.IdBattle)))
        {
            diary.End();
        }
        else if (diary.TakeUp(Rules, time) is { } battle)
        {
            Run(battle);
        }
        else
        {
            Losers.AddRange(diary.People);
            diary.End();
        }
    }

    private void Run(HostedBattle battle)
    {
        battle.Ended += onEnd;
        battle.Closed += () => battles.TryRemove(battle.ServiceId, out _);
        battles[battle.ServiceId] = battle;
        battle.Run();
    }
}
