namespace Vorn.Tiel.Model;

using Vorn.Tiel.Http;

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
