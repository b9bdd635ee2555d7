namespace Vorn.Tiel;

using System;
using Vorn.Tiel.Platform;

/// <summary>A line of a list of services: a class, and what it is asked for as.</summary>
/// <param name="Type">Its constructor takes other services.</param>
/// <param name="Under">One object answers to all of these.</param>
/// <param name="IsCreatedNow">Made with its context, because it acts by itself. Others are made when they are first asked for.</param>
internal sealed record Service(Type Type, Type[] Under, bool IsCreatedNow = false)
{
    /// <summary>Without other names it is asked for as what it is.</summary>
    public static Service Of<T>(params Type[] under) => new(typeof(T), under.Length > 0 ? under : [typeof(T)]);

    /// <inheritdoc cref="IsCreatedNow"/>
    public static Service Now<T>(params Type[] under) => Of<T>(under) with { IsCreatedNow = true };

    public static void Register(Context context, ReadOnlySpan<Service> services)
    {
        foreach (var service in services)
            context.Register(service.Type, service.Under);
        foreach (var service in services)
            if (service.IsCreatedNow)
                context.Resolve(service.Under[0]);
    }
}
