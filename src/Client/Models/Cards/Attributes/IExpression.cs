namespace Vorn.Tiel.Model;

using System;
using Vorn.Tiel.Texts;

/// <summary>What the line of an attribute says.</summary>
public interface IExpression
{
    /// <summary>Whether the texts are ready to be read; otherwise <see cref="ValueText"/> is the id of one.</summary>
    bool IsRawText => true;

    string ValueText { get; }

    /// <summary>What the card's next level adds; empty for nothing.</summary>
    string? NextValueText => null;

    /// <summary>The value with the chosen power and stars.</summary>
    string? SimulatedValueText => null;

    /// <summary>The value on the card's next level.</summary>
    string? UpgradedValueText => null;
}

/// <summary>A number, kept in a smaller unit.</summary>
internal sealed record BaseExpression(long Value, long NextValue, long SimulateValue, int DivideValue, int DecimalPlaces) : IExpression
{
    public string ValueText => Write(Value);

    public string NextValueText =>
        NextValue == Value || (DecimalPlaces == 0 && Write(NextValue) == Write(Value))
            ? ""
            : ScaledNumber.FormatGain(Scale(Value), Scale(NextValue), DecimalPlaces);

    public string SimulatedValueText => Write(SimulateValue);
    public string UpgradedValueText => Write(NextValue);

    private double Scale(long value) => value / (double)DivideValue;

    private string Write(long value) => ScaledNumber.Format(Scale(value), DecimalPlaces);
}

/// <summary>From one number to another: "5~9".</summary>
internal sealed record RangeExpression(long Value, long NextValue, long SimulateValue, Func<long, long> FindLeast) : IExpression
{
    public string ValueText => Write(Value);
    public string NextValueText => Write(NextValue);
    public string SimulatedValueText => Write(SimulateValue);
    public string UpgradedValueText => Write(NextValue);

    private string Write(long value) => $"{Numerals.Write(FindLeast(value))}~{Numerals.Write(value)}";
}

/// <summary>A part of something else, in whole numbers.</summary>
internal sealed record ShareExpression(long Value, long NextValue, long SimulateValue, int DivideValue, int TargetValue) : IExpression
{
    public string ValueText => Write(Value);
    public string NextValueText => $"+{Numerals.Write(Count(NextValue) - Count(Value))}";
    public string SimulatedValueText => Write(SimulateValue);
    public string UpgradedValueText => Write(NextValue);

    private int Count(long value) => (int)(value / (double)DivideValue * TargetValue);

    private string Write(long value) => Numerals.Write(Count(value));
}

/// <summary>Not a number but words: whom the card aims at.</summary>
internal sealed record SidExpression(string ValueText) : IExpression
{
    bool IExpression.IsRawText => false;
}

/// <summary>Nothing says how to write it.</summary>
internal sealed record ErrorExpression : IExpression
{
    public string ValueText => "Invalid Attribute type.";
}
