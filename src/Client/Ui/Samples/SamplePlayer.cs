namespace Vorn.Tiel.UI.Samples;

using System;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <summary>Somebody for whom windows are shown. In the game it is the player of this device, just as they are.</summary>
internal static class SamplePlayer
{
    /// <summary>Gives "ui/" scenes records, written as an answer of the server, and the models that read them.</summary>
    public static void Enter(Context services, string records, params ReadOnlySpan<Service> models)
    {
        if (!GameStandIns.Lacks<ServerResponseMap>(services))
            return;

        services.RegisterInstance(new ServerResponseMap(new RecordCache("nowhere", "0123456789abcdef")));
        Service.Register(services, models);
        services.Offer(
            "Tell",
            (string changed) => services.CreateNow<ServerResponseMap>().UpdateFromJson(VornJsonMapper.ToObject(changed))
        );

        // Some models hear only of later answers, others tell of what is new in them.
        services.CreateNow<ServerResponseMap>().UpdateFromJson(VornJsonMapper.ToObject(records));
        foreach (var model in models)
            services.Resolve(model.Under[0]);
        services.CreateNow<ServerResponseMap>().UpdateFromJson(VornJsonMapper.ToObject(records));
    }
}
