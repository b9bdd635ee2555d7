namespace Vorn.Tiel.ApiServerResponseMap;

/// <summary>Why a battle that might have brought something has brought nothing.</summary>
public enum ENoReward
{
    None = 0,

    /// <summary>It was played without the ticket that it costs.</summary>
    NoTicket = 1,

    /// <summary>Somebody gave it up before it had really begun.</summary>
    GivenUpAtOnce = 2,
}
