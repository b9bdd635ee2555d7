namespace Vorn.Table;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.CommonData.Json;

/// <summary>The table service as the patch needs it. A request that finally fails throws <see cref="FailedRequestException"/>.</summary>
public interface ITableService
{
    /// <summary>"consts/getHashList": the hash and size of every table.</summary>
    Task<GetTableHashesResponseBody> GetHashList(string serverAddress);

    /// <summary>"consts/getTable": an object whose member "map_table" holds each table asked for, by name.</summary>
    Task<JsonData?> GetTable(string serverAddress, IReadOnlyList<TableNameHash> table);
}

/// <summary>The server's versions of the tables.</summary>
public sealed class GetTableHashesResponseBody
{
    public List<Row> list_hash = [];

    public sealed class Row
    {
        public string name = "";
        public string? hash;

        /// <summary>Bytes of the table's text, if the server says so.</summary>
        public int? size;
    }
}

/// <summary>The table service could not be asked.</summary>
public sealed class FailedRequestException(string url) : Exception($"Failed Request ({url}).")
{
    public string Url { get; } = url;
}
