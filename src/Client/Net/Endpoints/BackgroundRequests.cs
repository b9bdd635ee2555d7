namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.Tiel.Http;

// What the game asks by itself while the player does other things: they notice nothing of it, not even that the server is gone.

public sealed partial class RequestChatInfoAddr
{
    public override ECustomFlag Flag => Background.Flag;

    public override IRetryHandler RetryHandler => Background.Retry;
}

/// <content>What the player has seen is told whenever they turn a page: the next tap mustn't wait for it.</content>
public sealed partial class RequestServerCacheSet
{
    public override ECustomFlag Flag => Background.Flag;

    public override IRetryHandler RetryHandler => Background.Retry;
}

public sealed partial class RequestFriendInfo
{
    public override ECustomFlag Flag => Background.Flag;

    public override IRetryHandler RetryHandler => Background.Retry;
}

public sealed partial class RequestGetEgoClanInfo
{
    public override ECustomFlag Flag => Background.Flag;

    public override IRetryHandler RetryHandler => Background.Retry;
}

public sealed partial class RequestClanReadBoard
{
    public override ECustomFlag Flag => Background.Flag;

    public override IRetryHandler RetryHandler => Background.Retry;
}

public sealed partial class RequestClanRequestInfo
{
    public override ECustomFlag Flag => Background.Flag;

    public override IRetryHandler RetryHandler => Background.Retry;
}

public sealed partial class RequestClanGetClanCache
{
    public override ECustomFlag Flag => Background.Flag;

    public override IRetryHandler RetryHandler => Background.Retry;
}

file static class Background
{
    public const ECustomFlag Flag = ECustomFlag.All & ~ECustomFlag.DontLogResponseBody;

    public static IRetryHandler Retry => NoRetryHandler.NoRetryAndDontShutdown;
}
