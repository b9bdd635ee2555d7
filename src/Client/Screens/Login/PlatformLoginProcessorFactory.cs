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
