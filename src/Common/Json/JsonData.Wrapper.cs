namespace Vorn.CommonData.Json;

using System;

/// <summary>What the mapper does with a node: fill it, and have it write itself.</summary>
public sealed partial class JsonData
{
    /// <summary>The compact JSON text of this value.</summary>
    public string ToJson() => VornJsonMapper.ToJson(this);

    /// <inheritdoc/>
    public void ToJson(JsonWriter writer)
    {
        switch (JsonType)
        {
            case JsonType.Object:
                writer.WriteObjectStart();
                foreach (var (name, value) in GetMembers())
                {
                    writer.WritePropertyName(name);
                    Write(value, writer);
                }

                writer.WriteObjectEnd();
                break;
            case JsonType.Array:
                writer.WriteArrayStart();
                foreach (var item in GetItems())
                    Write(item, writer);

                writer.WriteArrayEnd();
                break;
            case JsonType.String:
                writer.Write(GetString());
                break;
            case JsonType.Int or JsonType.Long:
                writer.Write(bits);
                break;
            case JsonType.Double:
                writer.Write(GetDouble());
                break;
            case JsonType.Single:
                writer.Write(GetSingle());
                break;
            case JsonType.Boolean:
                writer.Write(GetBoolean());
                break;
            default:
                writer.WriteNull();
                break;
        }
    }

    public override string ToString() => ToJson();

    void IJsonWrapper.SetInt(int value) => Set(JsonType.Int, value);

    void IJsonWrapper.SetLong(long value) => Set(JsonType.Long, value);

    void IJsonWrapper.SetSingle(float value) => Set(JsonType.Single, BitConverter.DoubleToInt64Bits(value));

    void IJsonWrapper.SetDouble(double value) => Set(JsonType.Double, BitConverter.DoubleToInt64Bits(value));

    void IJsonWrapper.SetBoolean(bool value) => Set(JsonType.Boolean, value ? 1 : 0);

    void IJsonWrapper.SetString(string value)
    {
        Set(JsonType.String, 0);
        content = value;
    }

    void IJsonWrapper.SetMember(string name, IJsonWrapper? value) => this[name] = (JsonData?)value;

    void IJsonWrapper.AddItem(IJsonWrapper? item) => Add((JsonData?)item);

    private static void Write(JsonData? value, JsonWriter writer)
    {
        if (value is null)
            writer.WriteNull();
        else
            value.ToJson(writer);
    }
}
