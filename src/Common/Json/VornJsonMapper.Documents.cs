namespace Vorn.CommonData.Json;

using System.IO;

/// <summary>Makes an empty document node.</summary>
public delegate IJsonWrapper WrapperFactory();

/// <summary>Reading into documents. Reals are held in single precision there.</summary>
public static partial class VornJsonMapper
{
    /// <summary>The document that the text holds, or none for JSON null. Blank text gives a node without a value.</summary>
    public static JsonData? ToObject(string json) => (JsonData?)ToWrapper(NewNode, json);

    /// <summary>The same for a text from somebody who may want to keep the reader busy.</summary>
    /// <param name="mostTokens">See <see cref="JsonReader.MostTokens"/>.</param>
    public static JsonData? ToObject(string json, int mostTokens)
    {
        var reader = new JsonReader(json) { MostTokens = mostTokens };
        var document = ToObject(reader);
        ExpectEnd(reader);
        return document;
    }

    public static JsonData? ToObject(TextReader reader) => ToObject(reader.ReadToEnd());

    /// <summary>The document of the reader's next value.</summary>
    public static JsonData? ToObject(JsonReader reader) => (JsonData?)ToWrapper(NewNode, reader);

    /// <summary>A document whose nodes are made by <paramref name="factory"/>.</summary>
    public static IJsonWrapper? ToWrapper(WrapperFactory factory, string json)
    {
        var reader = new JsonReader(json);
        var document = ToWrapper(factory, reader);
        ExpectEnd(reader);
        return document;
    }

    /// <summary>The reader's next value as a document whose nodes are made by <paramref name="factory"/>.</summary>
    public static IJsonWrapper? ToWrapper(WrapperFactory factory, JsonReader reader)
    {
        reader.Read();
        return ReadNode(factory, reader, singles: true);
    }

    private static JsonData NewNode() => new();

    /// <summary>Reads the value that begins at the reader's token, reals in single precision if asked to.</summary>
    private static IJsonWrapper? ReadNode(WrapperFactory factory, JsonReader reader, bool singles)
    {
        if (reader.Token == JsonToken.Null)
            return null;

        var node = factory();
        switch (reader.Token)
        {
            case JsonToken.ObjectStart:
                node.SetJsonType(JsonType.Object);
                while (reader.Read() && reader.Token != JsonToken.ObjectEnd)
                {
                    var name = reader.Text;
                    reader.Read();
                    node.SetMember(name, ReadNode(factory, reader, singles));
                }

                break;
            case JsonToken.ArrayStart:
                node.SetJsonType(JsonType.Array);
                while (reader.Read() && reader.Token != JsonToken.ArrayEnd)
                    node.AddItem(ReadNode(factory, reader, singles));

                break;
            case JsonToken.Int:
                node.SetInt((int)reader.Integer);
                break;
            case JsonToken.Long:
                node.SetLong(reader.Integer);
                break;
            case JsonToken.Double when !singles:
                node.SetDouble(reader.Real);
                break;
            case JsonToken.Double:
                var real = (float)reader.Real;
                node.SetSingle(float.IsFinite(real) ? real : throw TooLarge(reader));
                break;
            case JsonToken.Boolean:
                node.SetBoolean(reader.Integer != 0);
                break;
            case JsonToken.String:
                node.SetString(reader.Text);
                break;
            case JsonToken.ULong:
                throw TooLarge(reader);
        }

        return node;
    }

    private static JsonException TooLarge(JsonReader reader) => new($"A document can't hold a number as large as {reader.Value}");

    /// <summary>Text after the value means that a file is torn or that two answers ran together.</summary>
    private static void ExpectEnd(JsonReader reader)
    {
        if (reader.Read())
            throw new JsonException("More text follows after the JSON value");
    }
}
