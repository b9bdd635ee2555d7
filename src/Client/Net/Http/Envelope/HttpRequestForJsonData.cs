namespace Vorn.Tiel.Http;

using System;
using System.Threading;
using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Tiel.Platform;

/// <summary>A request whose answer stays a document.</summary>
public abstract class HttpRequestForJsonData : JsonRequest
{
    public JsonData? Data { get; private set; }

    public JsonData? ExtraData { get; private set; }

    /// <summary>Sends the request and gives its data, or none when the answer had none.</summary>
    public async Task<JsonData?> Request()
    {
        await OnRequest();
        return Data;
    }

    /// <summary>Makes a <typeparamref name="T"/> of a member of the extra data; none when the answer lacks it.</summary>
    public T? GetExtraData<T>(string name)
        where T : class, IUpdatableFromJson, new()
    {
        if (ExtraData?.GetValue(name) is not { } json)
            return null;

        var data = new T();
        data.UpdateFromJson(json);
        return data;
    }

    public override ValueTask<EResponseResult> OnHandleResponse(string response, CancellationToken token)
    {
        try
        {
            return new(Read(response));
        }
        catch (JsonException e)
        {
            Log.Error($"-76347|HttpRequest 의 Json 응답을 파싱할 수 없다.\nresponse:[{HttpLog.Mask(response)}]\n{e}");
        }
        catch (Exception e)
        {
            Log.Error($"-76348|HttpRequest 의 응답을 파싱할 때 에러.\nresponse:[{HttpLog.Mask(response)}]\n{e}");
        }

        return new(EResponseResult.Failed);
    }

    private EResponseResult Read(string response)
    {
        var document = VornJsonMapper.ToObject(response);
        if (document?.GetValue("code") is not { IsInt: true } code)
        {
            Log.Error($"-76001|HttpRequest 응답 오류.\nresponse:[{HttpLog.Mask(response)}]");
            return EResponseResult.Failed;
        }

        SetCode(code.GetInt());
        if (document.GetValue("extra_data") is { IsObject: true } extraData)
        {
            ExtraData = extraData;
            TakeOver(extraData);
        }

        Data = document.GetValue("data");
        return EResponseResult.OK;
    }
}
