namespace Vorn.Tiel.CommonPacket.Exception;

using Vorn.CommonData.Exception;

/// <summary>A packet that can't be read, or that doesn't fit what is held.</summary>
public sealed class PacketException(string message, int code) : BaseException(message, code);
