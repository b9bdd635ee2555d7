namespace Vorn.Tiel.Http;

using System.Threading;
using System.Threading.Tasks;
using Vorn.CommonData.Json;

/// <summary>A request whose answer is read into classes.</summary>
public abstract class HttpRequest<T, TE> : JsonRequest
    where T : class
    where TE : ExtraDataBase
{
    private HttpResponseBody<T, TE>? responseBody;

    public T? Data => responseBody?.data;

    public TE? ExtraData => responseBody?.extra_data;

    /// <summary>The extra data as a document, with members that its class doesn't know.</summary>
    public JsonData? JsonExtraData { get; private set; }

    /// <summary>Sends the request and gives its data, or none when no answer came.</summary>
    public async Task<T?> Request()
    {
        await OnRequest();
        return Data;
    }

    public override ValueTask<EResponseResult> OnHandleResponse(string response, CancellationToken token)
    {
        responseBody = VornJsonMapper.ToObject<HttpResponseBody<T, TE>>(response) ?? throw new JsonException("The answer is empty");
        SetCode(responseBody.code);
        JsonExtraData = VornJsonMapper.ToObject(response)?.GetValue("extra_data");
        if (JsonExtraData is not null)
            TakeOver(JsonExtraData);

        return new(EResponseResult.OK);
    }
}
