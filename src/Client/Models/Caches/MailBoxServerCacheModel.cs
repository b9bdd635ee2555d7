namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;

/// <summary>Remembers which mails were emptied or thrown away, for the player's other devices.</summary>
public sealed class MailBoxServerCacheModel() : ServerCacheData<MailBoxServerCacheModel.Data>(EServerCacheType.MailBox)
{
    public void AddReceivedMailId(int mailId) => Add(InnerData.ReceivedItemMailIds, [mailId]);

    public void AddDeletedMailId(int mailId) => Add(InnerData.DeletedMailIds, [mailId]);

    public void AddDeletedMailIds(IEnumerable<int>? mailIds) => Add(InnerData.DeletedMailIds, mailIds ?? []);

    public bool ContainsInReceived(int mailId) => InnerData.ReceivedItemMailIds.Contains(mailId);

    public bool ContainsInDeleted(int mailId) => InnerData.DeletedMailIds.Contains(mailId);

    private void Add(List<int> to, IEnumerable<int> mailIds)
    {
        int[] added = [.. mailIds.Where(id => id > 0 && !to.Contains(id)).Distinct()];
        if (added.Length == 0)
            return;

        to.AddRange(added);
        Save();
    }

    public sealed class Data : IUpdatableFromJson, ISavableToJson
    {
        public List<int> ReceivedItemMailIds { get; } = [];

        public List<int> DeletedMailIds { get; } = [];

        public void UpdateFromJson(JsonData? json)
        {
            if (json is not { IsObject: true })
                return;

            json.ReadInts("deleted", DeletedMailIds);
            json.ReadInts("received", ReceivedItemMailIds);
        }

        public JsonData ToJsonData()
        {
            var json = new JsonData(JsonType.Object);
            if (DeletedMailIds.Count > 0)
                json["deleted"] = DeletedMailIds.ToJsonArray();
            if (ReceivedItemMailIds.Count > 0)
                json["received"] = ReceivedItemMailIds.ToJsonArray();
            return json;
        }
    }
}
