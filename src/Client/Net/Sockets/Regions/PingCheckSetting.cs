namespace Vorn.Tiel.CommonPacket.Utils;

using System.Collections.Generic;

/// <summary>Whom to ping in each region.</summary>
public sealed class PingCheckSetting
{
    public Dictionary<string, string> PingCheckAddr { get; set; } = [];
}
