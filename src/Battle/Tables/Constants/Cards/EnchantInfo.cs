namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Tiel.Host.Enum;

/// <summary>One buff that a card lends the units around it.</summary>
public sealed class EnchantInfo
{
    public BuffType BuffType { get; set; }
    public int Value { get; set; }
}
