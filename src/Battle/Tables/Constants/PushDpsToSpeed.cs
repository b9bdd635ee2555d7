namespace Vorn.Tiel.Host.ConstTable;

/// <summary>A stretch of the push boss's speed curve: while his damage measure goes from one value to the other, so does his speed.</summary>
public readonly record struct PushDpsToSpeed(long DpsFrom, long DpsTo, int SpdFrom, int SpdTo);
