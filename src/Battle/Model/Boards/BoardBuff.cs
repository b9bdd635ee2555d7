namespace Vorn.Tiel.Host.GameData;

using System.Collections.Generic;

/// <summary>One buff that several cards give: the first sets the base, each further one raises it by its rate.</summary>
public sealed class BoardBuff
{
    private readonly Dictionary<int, int> values = [];

    /// <summary>As of the last summary.</summary>
    public int Value { get; private set; }

    public void Add(int idCard, int value) => values[idCard] = values.GetValueOrDefault(idCard) + value;

    public void Clear()
    {
        values.Clear();
        Value = 0;
    }

    public void DoSummary()
    {
        Value = 0;
        foreach (var value in values.Values)
            Value = Value == 0 ? value : Value + (int)((long)Value * value / 10000);
    }
}
