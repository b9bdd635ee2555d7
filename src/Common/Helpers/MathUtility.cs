namespace Vorn.CommonData;

using System;

public static class MathUtility
{
    /// <summary>Rounds to decimals; a tie goes to the even neighbour.</summary>
    public static float Round(float value, int decimalPlaces)
    {
        var scale = MathF.Pow(10, decimalPlaces);
        return MathF.Round(value * scale) / scale;
    }
}
