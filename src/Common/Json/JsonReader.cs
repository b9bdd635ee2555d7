namespace Vorn.CommonData.Json;

using System;
using System.IO;
using System.Text;
using System.Text.Json;

/// <summary>Reads JSON text token by token. Whatever is wrong with the text ends in a <see cref="JsonException"/>.</summary>
public sealed class JsonReader
{
    /// <summary>Deeper text is refused: whoever builds a tree of it would run out of stack.</summary>
    public const int MaxDepth = 512;

    private const int MaxLength = 256 << 20;

    private readonly byte[] utf8;
    private int position;
    private int tokens;
    private JsonReaderState state = new(new JsonReaderOptions { MaxDepth = MaxDepth, AllowMultipleValues = true });
    private long integer;
    private double real;
    private string text = "";

    public JsonReader(string json)
    {
        ArgumentNullException.ThrowIfNull(json);
        if (json.Length > MaxLength)
            throw new JsonException($"JSON text of {json.Length} characters is too long");

        utf8 = Encoding.UTF8.GetBytes(json);
    }

    public JsonReader(TextReader reader)
        : this(reader.ReadToEnd()) { }

    /// <summary>Whether the mapper passes over members that the type being read doesn't have, or fails.</summary>
    public bool SkipNonMembers { get; set; } = true;

    /// <summary>How much there may be to read: brackets, names and values.</summary>
    public int MostTokens { get; init; } = int.MaxValue;

    public JsonToken Token { get; private set; }

    /// <summary>The scalar or member name that the reader stands on; none for brackets and JSON null.</summary>
    public object? Value =>
        Token switch
        {
            JsonToken.Int => (int)integer,
            JsonToken.Long => integer,
            JsonToken.ULong => (ulong)integer,
            JsonToken.Double => real,
            JsonToken.Boolean => integer != 0,
            JsonToken.String or JsonToken.PropertyName => text,
            _ => null,
        };

    /// <summary>The value of an <see cref="JsonToken.Int"/> or <see cref="JsonToken.Long"/>; 1 for true.</summary>
    internal long Integer => integer;

    internal double Real => real;

    internal string Text => text;

    /// <summary>Goes to the next token; false at the end of the text.</summary>
    public bool Read()
    {
        if (++tokens > MostTokens)
            throw new JsonException($"There is more than {MostTokens} to read");

        var reader = new Utf8JsonReader(utf8.AsSpan(position), isFinalBlock: true, state);
        try
        {
            Token = reader.Read() ? Take(ref reader) : JsonToken.None;
        }
        catch (Exception e) when (e is System.Text.Json.JsonException or InvalidOperationException)
        {
            // The second is how a text with half a surrogate pair fails.
            throw new JsonException(e.Message);
        }

        position += (int)reader.BytesConsumed;
        state = reader.CurrentState;
        return Token != JsonToken.None;
    }

    /// <summary>Passes over the rest of the object or array that has just begun; a scalar has no rest.</summary>
    public void Skip()
    {
        for (var open = Token is JsonToken.ObjectStart or JsonToken.ArrayStart ? 1 : 0; open > 0; )
        {
            Read();
            if (Token is JsonToken.ObjectStart or JsonToken.ArrayStart)
                open++;
            else if (Token is JsonToken.ObjectEnd or JsonToken.ArrayEnd)
                open--;
        }
    }

    private JsonToken Take(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                return JsonToken.ObjectStart;
            case JsonTokenType.EndObject:
                return JsonToken.ObjectEnd;
            case JsonTokenType.StartArray:
                return JsonToken.ArrayStart;
            case JsonTokenType.EndArray:
                return JsonToken.ArrayEnd;
            case JsonTokenType.PropertyName:
                text = reader.GetString()!;
                return JsonToken.PropertyName;
            case JsonTokenType.String:
                text = reader.GetString()!;
                return JsonToken.String;
            case JsonTokenType.True or JsonTokenType.False:
                integer = reader.TokenType == JsonTokenType.True ? 1 : 0;
                return JsonToken.Boolean;
            case JsonTokenType.Number:
                return TakeNumber(ref reader);
            default:
                return JsonToken.Null;
        }
    }

    private JsonToken TakeNumber(ref Utf8JsonReader reader)
    {
        if (reader.ValueSpan.IndexOfAny((byte)'.', (byte)'e', (byte)'E') >= 0)
        {
            if (!reader.TryGetDouble(out real) || !double.IsFinite(real))
                throw TooLarge(ref reader);

            return JsonToken.Double;
        }

        if (reader.TryGetInt64(out integer))
            return integer == (int)integer ? JsonToken.Int : JsonToken.Long;

        if (!reader.TryGetUInt64(out var unsigned))
            throw TooLarge(ref reader);

        integer = (long)unsigned;
        return JsonToken.ULong;
    }

    private static JsonException TooLarge(ref Utf8JsonReader reader) =>
        new($"The number {Encoding.UTF8.GetString(reader.ValueSpan[..Math.Min(reader.ValueSpan.Length, 40)])} is too large");
}
