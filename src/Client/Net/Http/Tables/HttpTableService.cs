namespace Vorn.Tiel.Http;

using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Table;

/// <summary>Fetches tables from the game server.</summary>
public sealed class HttpTableService : ITableService
{
    public async Task<GetTableHashesResponseBody> GetHashList(string serverAddress)
    {
        var request = new GetTableHashesRequest { ServerAddress = serverAddress };
        var data = await request.Request();
        return !request.IsError && data is not null ? data : throw new FailedRequestException(request.Url);
    }

    public async Task<JsonData?> GetTable(string serverAddress, IReadOnlyList<TableNameHash> table)
    {
        var request = new GetTablesRequest(table) { ServerAddress = serverAddress };
        var data = await request.Request();
        return !request.IsError ? data : throw new FailedRequestException(request.Url);
    }
}

/// <summary>Asks for the version of every table.</summary>
public sealed class GetTableHashesRequest : HttpRequest<GetTableHashesResponseBody, ExtraDataBase>
{
    public override string ServerApi => "consts/getHashList";
}

/// <summary>Asks for whole tables.</summary>
public sealed class GetTablesRequest : HttpRequestForJsonData
{
    public List<TableNameHash> table;

    public GetTablesRequest(IEnumerable<TableNameHash> table)
    {
        this.table = [.. table];
        RequestTimeoutSec = 30;
    }

    public override string ServerApi => "consts/getTable";

    public override ECustomFlag Flag => ECustomFlag.HideIndicator | ECustomFlag.DontLogResponseBody;
}

/// <summary>Asks for tables by which a recorded battle was played.</summary>
public sealed class RestoreTable(string mainHash, IEnumerable<string> names) : HttpRequestForJsonData
{
    public string client_main_hash = mainHash;
    public List<string> list_table_name = [.. names];

    public override string ServerApi => "consts/getTableByClientMainHash";

    public override ECustomFlag Flag => ECustomFlag.HideIndicator | ECustomFlag.DontLogResponseBody;
}
