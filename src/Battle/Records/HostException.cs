namespace Vorn.Tiel.Host.Exception;

using Vorn.CommonData.Exception;

/// <summary>A fault of the host, its data or the protocol: something that correct peers and complete tables never cause.</summary>
public sealed class HostException(string message, int code) : BaseException(message, code);

/// <summary>An expected refusal: the player asked for something that the rules don't allow now.</summary>
public sealed class LogicException(string message, int code) : BaseException(message, code);

/// <summary>A table row that the battle needs is missing or wrong.</summary>
public sealed class GameTableException(string message, int code) : BaseException(message, code);
