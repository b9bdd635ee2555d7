namespace Vorn.CommonData.Json;

using System;
using System.Buffers;
using System.Globalization;
using System.Text;

/// <summary>Writes compact JSON text and refuses values in an order that would not give JSON.</summary>
/// <remarks>
/// Characters outside ASCII stay as they are, and a real always shows that it is one (<c>1.0</c>): table hashes are taken of this
/// text, and a reader tells integers from reals by it.
/// </remarks>
public sealed class JsonWriter
{
    /// <summary>Deeper than any document that can be read; a document that holds itself ends here.</summary>
    private const int MaxDepth = 1000;

    private static readonly SearchValues<char> Escaped = SearchValues.Create(
        "\"\\\0\u0001\u0002\u0003\u0004\u0005\u0006\u0007\b\t\n\u000b\f\r\u000e\u000f"
            + "\u0010\u0011\u0012\u0013\u0014\u0015\u0016\u0017\u0018\u0019\u001a\u001b\u001c\u001d\u001e\u001f"
    );

    private readonly StringBuilder text = new();
    private readonly bool[] inObject = new bool[MaxDepth + 1];
    private int depth;
    private bool hasName;
    private bool hasValue; // a value stands before this place, in the same object or array

    /// <summary>Forgets what was written.</summary>
    public void Reset()
    {
        text.Clear();
        depth = 0;
        hasName = hasValue = false;
    }

    /// <summary>The JSON text so far.</summary>
    public override string ToString() => text.ToString();

    public void WriteObjectStart() => Open('{', isObject: true);

    public void WriteObjectEnd() => Close('}', isObject: true);

    public void WriteArrayStart() => Open('[', isObject: false);

    public void WriteArrayEnd() => Close(']', isObject: false);

    public void WritePropertyName(string name)
    {
        if (!inObject[depth] || hasName)
            throw new JsonException($"A member name can't stand here: {name}");

        if (hasValue)
            text.Append(',');

        WriteText(name);
        text.Append(':');
        hasName = true;
    }

    public void WriteNull() => BeginValue().Append("null");

    public void Write(bool value) => BeginValue().Append(value ? "true" : "false");

    public void Write(long value) => BeginValue().Append(CultureInfo.InvariantCulture, $"{value}");

    public void Write(ulong value) => BeginValue().Append(CultureInfo.InvariantCulture, $"{value}");

    public void Write(float value) => WriteReal(value, float.IsFinite(value));

    public void Write(double value) => WriteReal(value, double.IsFinite(value));

    public void Write(decimal value) => WriteReal(value, isFinite: true);

    public void Write(string? value)
    {
        if (value is null)
        {
            WriteNull();
            return;
        }

        BeginValue();
        WriteText(value);
    }

    private StringBuilder BeginValue()
    {
        if (inObject[depth] ? !hasName : hasValue && depth == 0)
            throw new JsonException("A value can't stand here: it needs a member name, or the text is complete");

        if (hasValue && !hasName)
            text.Append(',');

        hasName = false;
        hasValue = true;
        return text;
    }

    private void Open(char bracket, bool isObject)
    {
        if (depth == MaxDepth)
            throw new JsonException($"JSON is nested deeper than {MaxDepth} levels");

        BeginValue().Append(bracket);
        inObject[++depth] = isObject;
        hasValue = false;
    }

    private void Close(char bracket, bool isObject)
    {
        if (depth == 0 || inObject[depth] != isObject || hasName)
            throw new JsonException($"Nothing to close with {bracket} here");

        text.Append(bracket);
        depth--;
        hasValue = true;
    }

    private void WriteReal<T>(T value, bool isFinite)
        where T : ISpanFormattable
    {
        if (!isFinite)
            throw new JsonException($"{value} is no JSON number");

        Span<char> digits = stackalloc char[64];
        value.TryFormat(digits, out var length, default, CultureInfo.InvariantCulture);
        digits = digits[..length];
        BeginValue().Append(digits);
        if (digits.IndexOfAny('.', 'E') < 0)
            text.Append(".0");
    }

    private void WriteText(ReadOnlySpan<char> value)
    {
        text.Append('"');
        for (int at; (at = value.IndexOfAny(Escaped)) >= 0; value = value[(at + 1)..])
        {
            text.Append(value[..at]);
            var escaped = value[at];
            _ = escaped switch
            {
                '"' or '\\' => text.Append('\\').Append(escaped),
                '\n' => text.Append("\\n"),
                '\r' => text.Append("\\r"),
                '\t' => text.Append("\\t"),
                '\b' => text.Append("\\b"),
                '\f' => text.Append("\\f"),
                _ => text.Append(CultureInfo.InvariantCulture, $"\\u{(int)escaped:x4}"),
            };
        }

        text.Append(value).Append('"');
    }
}
