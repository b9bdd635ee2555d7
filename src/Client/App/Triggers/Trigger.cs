namespace Vorn.Tiel;

using System;
using System.Globalization;
using System.Linq;
using System.Reflection;

/// <summary>One thing that developers can do, with values that are written as words.</summary>
internal sealed record Trigger(string Name, ParameterInfo[] Parameters, Action<object?[]> Run)
{
    /// <returns>Whether the words fit; otherwise nothing happens.</returns>
    public bool TryRun(ReadOnlySpan<string> words)
    {
        if (words.Length > Parameters.Length)
            return false;

        var values = new object?[Parameters.Length];
        for (var i = 0; i < values.Length; i++)
            if (i < words.Length)
            {
                if (!TryRead(words[i], Parameters[i].ParameterType, out values[i]))
                    return false;
            }
            else if (Parameters[i].HasDefaultValue)
                values[i] = Parameters[i].DefaultValue;
            else
                return false;

        Run(values);
        return true;
    }

    public override string ToString() => string.Join(' ', [Name, .. Parameters.Select(Describe)]);

    private static string Describe(ParameterInfo parameter)
    {
        var values = parameter.ParameterType.IsEnum ? string.Join('|', Enum.GetNames(parameter.ParameterType)) : parameter.Name!;
        return parameter.HasDefaultValue ? $"[{values}]" : values;
    }

    private static bool TryRead(string word, Type type, out object? value)
    {
        value = null;
        if (type.IsGenericType) // several, with commas between them
            return TryReadAll(word.Split(','), type.GetGenericArguments()[0], out value);
        if (type.IsEnum)
            return Enum.TryParse(type, word, true, out value) && Enum.IsDefined(type, value!);

        try
        {
            value = Convert.ChangeType(word, type, CultureInfo.InvariantCulture);
            return true;
        }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException)
        {
            return false;
        }
    }

    private static bool TryReadAll(string[] words, Type type, out object? values)
    {
        var all = Array.CreateInstance(type, words.Length);
        values = all;
        for (var i = 0; i < words.Length; i++)
            if (TryRead(words[i], type, out var value))
                all.SetValue(value, i);
            else
                return false;

        return true;
    }
}
