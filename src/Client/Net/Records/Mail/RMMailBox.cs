namespace Vorn.Tiel.ApiServerResponseMap;

using System.Collections.Generic;
using System.Linq;
using Vorn.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <summary>The player's mails. Removing some takes a <see cref="Save"/> to last.</summary>
public sealed class RMMailBox : AnnotatedList<MailInfo, int>
{
    public RMMailBox(RecordFile? file)
        : base(file) => IgnoreRaiseException = true;

    public new bool Remove(int mailId) => base.Remove(mailId);

    public void RemoveAll(IEnumerable<int> mailIds)
    {
        foreach (var id in mailIds)
        {
            if (!Remove(id))
                Log.Error($"-76026|Can't remove mail in cache (id : {id})");
        }
    }

    public int GetLastMailId() => Container.Keys.DefaultIfEmpty(0).Max();

    public int Count() => Container.Count;

    public void Save() => WriteCacheFile();
}
