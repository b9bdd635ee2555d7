namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="INotiModel"/>
/// <param name="services">What badges are made of. A badge that needs what isn't there is none.</param>
public sealed partial class NotiModel(Context services) : ModelBase, INotiModel
{
    /// <summary>Also those that are none, so that nobody asks for them twice.</summary>
    private readonly Dictionary<object, INotiInfo?> infos = [];

    public INotiInfo? GetNotiInfo(ENotiType type) => Get(type, () => Create(type));

    public INotiInfo? GetNotiInfo(ENotiWithParamType type, int id) => Get((type, id), () => Create(type, id));

    public INotiInfo? GetNotiInfo(ENotiWithParamType type, int id, int param2) => Get((type, id, param2), () => Create(type, id, param2));

    public INotiInfo? GetNotiInfo(ENotiWithParamType type, int param1, int param2, int param3) =>
        Get((type, param1, param2, param3), () => Create(type, param1, param2, param3));

    protected override void OnDispose()
    {
        foreach (var info in infos.Values)
            info?.Dispose();
        infos.Clear();
    }

    private INotiInfo? Get(object key, Func<INotiInfo?> create)
    {
        if (!infos.TryGetValue(key, out var info))
            infos.Add(key, info = create());
        return info;
    }

    private T? Make<T>(params object[] parameters)
        where T : class, INotiInfo => services.Make<T>(parameters);
}
