namespace Vorn.Tiel.Model;

using System.Linq;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>Gives each message that asks for something its request, whichever of the two comes first.</summary>
public sealed class ClanChatRequestBindModel : ModelBase
{
    public ClanChatRequestBindModel(ServerResponseMap responseMap)
    {
        var (messages, requests) = (responseMap.Get<RMClanMessageList>(), responseMap.Get<RMClanRequestList>());
        messages
            .Container.OnAdd.Select(static added => added.Value)
            .Subscribe(message =>
            {
                if (requests.Container.TryGetValue(GetRequestId(message), out var request))
                    message.BindToClanRequest(request);
            })
            .AddToModel(this);
        requests
            .Container.OnAdd.Select(static added => added.Value)
            .Subscribe(request =>
                messages.FirstOrDefault(message => GetRequestId(message) == request.RequestId)?.BindToClanRequest(request)
            )
            .AddToModel(this);

        // requests end when the server takes them back, messages stay
        requests
            .Container.OnRemove.AsUnitObservable()
            .Merge(requests.Container.OnReset)
            .Subscribe(_ =>
            {
                foreach (var message in messages)
                    if (message.ClanRequest.Value is { } request && !requests.Container.ContainsKey(request.RequestId))
                        message.BindToClanRequest(null);
            })
            .AddToModel(this);
    }

    private static int GetRequestId(ClanMessage message) => message.ClanChatRequestMetaInfo?.RequestId ?? 0;
}
