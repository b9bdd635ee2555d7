namespace Vorn.Tiel.Server;

using System;

/// <summary>What players may do so often and no more, wherever they do it.</summary>
internal sealed class Manners(TimeProvider time)
{
    private readonly Allowances<int> requests = new(Limits.RequestsPerTenSeconds, time, TimeSpan.FromSeconds(10));
    private readonly Allowances<int> approaches = new(Limits.ApproachesPerMinute, time, TimeSpan.FromMinutes(1));
    private readonly Allowances<int> visits = new(Limits.ApproachesPerMinute, time, TimeSpan.FromMinutes(1));
    private readonly Allowances<int> lines = new(Limits.LinesPerTenSeconds, time, TimeSpan.FromSeconds(10));
    private readonly Allowance newcomers = new(Limits.NewcomersPerHour, time, TimeSpan.FromHours(1));

    /// <summary>Whether a player may ask the server for something.</summary>
    public bool MayAsk(int idUser) => requests.Take(idUser);

    /// <summary>Whether a player may turn to somebody who doesn't know them.</summary>
    public bool MayApproach(int idUser) => approaches.Take(idUser);

    /// <summary>Whether a player may turn to this one, whom others may be turning to just now.</summary>
    public bool MayApproach(int idUser, int other) => MayApproach(idUser) && visits.Take(other);

    /// <summary>Whether a player may write on the clan's board.</summary>
    public bool MayWrite(int idUser) => lines.Take(idUser);

    /// <summary>Whether somebody may come who was never here. To be asked by one at a time.</summary>
    public bool MayCome() => newcomers.Take();
}
