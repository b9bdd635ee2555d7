namespace Vorn.Tiel.Model;

using Vorn.Tiel.Http;

public interface IPlatformLoginProcessorFactory
{
    /// <summary>None for a way that nobody knows.</summary>
    IPlatformLoginProcessor? Create(PlatformLoginTypeInfo info);
}

/// <inheritdoc cref="IPlatformLoginProcessorFactory"/>
public sealed class PlatformLoginProcessorFactory(VornPlatformLoginProcessor vorn, PortalPlatformLoginProcessor portal)
    : IPlatformLoginProcessorFactory
{
    public IPlatformLoginProcessor? Create(PlatformLoginTypeInfo info)
    {
        switch (info.PlatformLoginType)
        {
            case AuthProcessor.EPlatformLoginType.Vorn:
                return vorn;
            case AuthProcessor.EPlatformLoginType.Portal:
                portal.LoginType = info.PortalLoginType;
                return portal;
            default:
                return null;
        }
    }
}

public interface IPlatformLoginProcessorAccessor
{
    /// <summary>The platform through which the player is logged in; none before the first login.</summary>
    IPlatformLoginProcessor? Get();
}

/// <inheritdoc cref="IPlatformLoginProcessorAccessor"/>
public sealed class PlatformLoginProcessorHolder : IPlatformLoginProcessorAccessor
{
    private IPlatformLoginProcessor? processor;

    public IPlatformLoginProcessor? Get() => processor;

    public void Set(IPlatformLoginProcessor loginProcessor) => processor = loginProcessor;
}
