namespace Vorn.Tiel.CommonPacket;

/// <summary>Client and server show each other that they speak the same.</summary>
public static class ProtocolVersion
{
    public const byte Number = 45;
}
