namespace Vorn.Tiel.Http;

using System.Collections.Generic;

/// <summary>Asks the first server where the others are, or whether they are being maintained.</summary>
public sealed class InitRequest : HttpRequest<InitResponse, InitResponseExtraData>
{
    public override string ServerAddress => ApiServerAddress.InitServerAPI;

    public override string ServerApi => "init";
}

public sealed class InitResponse;

public sealed class InitResponseExtraData : ExtraDataBase
{
    public UrlBase? url_base;
    public Maintenance? maintenance;
    public List<string>? dotnet_region;

    public sealed class UrlBase
    {
        public string? api;
        public string? resource;
    }

    public sealed class Maintenance
    {
        public bool enable;
        public int downtime_from_u;
        public int downtime_to_u;
        public string? message;
    }
}
