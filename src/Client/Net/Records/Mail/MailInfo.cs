namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

public sealed partial class MailInfo
{
    private MetaJsonData? metaItem;
    private MetaJsonData? meta;

    /// <summary>Whether something is attached, taken or not.</summary>
    public bool HasItems => metaItem is not null;

    /// <summary>The mail as it came.</summary>
    public JsonData? OriginalJsonData { get; private set; }

    /// <summary>What the mail's template needs, such as the sender; none when the mail has no such data.</summary>
    public T? GetMetaData<T>()
        where T : class, IUpdatableFromJson, new() => meta?.ToObject<T>();

    /// <summary>What is attached to the mail; none when nothing is.</summary>
    public T? GetMetaItemData<T>()
        where T : class, IUpdatableFromJson, new() => metaItem?.ToObject<T>();

    public JsonData ToJsonData()
    {
        var json = new JsonData
        {
            ["id_mail"] = MailId,
            ["recv_type"] = RecvType,
            ["received"] = Received.Value ? 1 : 0,
            ["id_mail_template"] = TemplateMailId,
            ["id_mail_icon"] = MailIconId,
            ["custom_title"] = CustomTitle,
            ["custom_text"] = CustomText,
            ["create_time_u"] = CreateTimeU,
            ["expire_time_u"] = ExpireTimeU,
            ["recv_time_u"] = ReceiveTimeU.Value,
        };
        if (metaItem is not null)
            json["meta_item"] = metaItem.JsonString;

        if (meta is not null)
            json["meta"] = meta.JsonString;

        return json;
    }

    private partial void ReadMetaItem(JsonData json) => Read(json.GetValue("meta_item"), ref metaItem);

    private partial void ReadMeta(JsonData json)
    {
        Read(json.GetValue("meta"), ref meta);
        OriginalJsonData = json;
    }

    private static void Read(JsonData? json, ref MetaJsonData? holder)
    {
        if (json is not null)
            (holder ??= new()).UpdateFromJson(json);
    }
}
