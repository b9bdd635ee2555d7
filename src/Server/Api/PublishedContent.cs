namespace Vorn.Tiel.Server;

using System;
using System.Threading.Tasks;
using Vorn.Table;

/// <summary>The game's tables as the server plays by them and hands them out. They are read while the server starts.</summary>
internal sealed class PublishedContent
{
    private readonly Task<(TableMap Map, PublishedTables Published)> loading = Task.Run(Load);

    public TableMap Map => loading.GetAwaiter().GetResult().Map;

    public PublishedTables Tables => loading.GetAwaiter().GetResult().Published;

    private static (TableMap Map, PublishedTables Published) Load()
    {
        var map = ContentTables.Load();
        var published = new PublishedTables(map);
        map.GenerateHash(Array.ConvertAll([.. published.GetHashList().list_hash], row => new TableNameHash(row.name, row.hash)));
        if (!Host.ConstTable.Tables.IsInitialized())
            Host.ConstTable.Tables.Replace(map);
        return (map, published);
    }
}
