namespace Vorn.Tiel.HostRender.System.Client;

using global::System.Net;

/// <summary>Where a battle runs, as the lobby tells it.</summary>
/// <param name="BattleId">1 or more for a real battle.</param>
/// <param name="LoginToken">Proves to the host who joins.</param>
/// <param name="EndPoint">The battle host.</param>
public readonly record struct HostInfo(int BattleId, int LoginToken, IPEndPoint? EndPoint)
{
    /// <summary>What all hear whose battle won't come.</summary>
    public static readonly HostInfo Error;

    /// <summary>Not assigned yet.</summary>
    public static readonly HostInfo Empty;

    public bool Invalid => BattleId < 1;
}
