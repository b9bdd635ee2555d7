namespace Vorn.Tiel.Effects;

using System;
using System.Collections.Generic;
using System.Numerics;
using Vorn.Tiel.Platform;

/// <summary>
/// Makes, keeps and limits the effects of a battle, and knows those that everything has in common. Its object is woken before all that
/// plays effects, and carries the tables that say which effect belongs to which card or buff.
/// </summary>
public sealed class VFXSystem : Component
{
    /// <summary>Ends the key of an asset that is to lie on a canvas.</summary>
    public const string OnCanvas = "@canvas";

    /// <summary>Long enough for what is hit to be seen between two hits.</summary>
    private const float SecondsOfRoom = 0.36f;

    /// <summary>Where effects that want room have begun last.</summary>
    private readonly (Vector3 Place, double Until)[] taken = new (Vector3, double)[32];
    private int nextTaken;

    private readonly Dictionary<(int Asset, bool IsOnCanvas), Pool> pools = [];
    private readonly Dictionary<string, List<VFXData>> commonById = [];

    /// <summary>What every player can play without an entry of its own.</summary>
    public List<VFXData> CommonEntries { get; init; } = [];

    /// <summary>Plays a common effect at a place.</summary>
    public void Play(string id, Vector3 position, FXExtraInfo extraInfo)
    {
        foreach (var data in GetCommon(id))
        {
            if (data.AssetKey.Length == 0)
                continue;

            var there = new VFXPlayerParameter
            {
                Param = VFXPlayerParam.FireForget | VFXPlayerParam.Position | data.param,
                Position = position,
            };
            Play(new VFXRequest(id, data, Object, Object, there, extraInfo));
        }
    }

    /// <summary>The common entries of an id. One that nobody knows is named once in the log.</summary>
    internal List<VFXData> GetCommon(string id)
    {
        if (commonById.TryGetValue(id, out var entries))
            return entries;

        if (id.Length > 0)
            Log.Warning($"There is no effect \"{id}\".");
        return commonById[id] = [];
    }

    /// <summary>Plays nothing when there are too many of its kind that nobody holds, when it wants room and has none, or when its asset is missing.</summary>
    internal void Play(in VFXRequest request)
    {
        var isOnCanvas = request.Anchor.Transform is Area;
        if (request.Data.room > 0 && !TakeRoom(request.Anchor.Transform.Position, request.Data.room))
            return;

        if (Take(request.Data, isOnCanvas, request.Holder is null) is not { } effect)
            return;

        effect
            .Object.GetComponent<VisualBinder>()
            ?.SetColorSet(request.Has(VFXPlayerParam.ColorSet) ? request.Parameter.HasColorSet?.ColorSet : null);
        if (isOnCanvas)
            effect.Transform.SetParent(request.Anchor.Transform, false);
        else
            request.Place(effect.Transform);
        effect.Play(request, request.Data.sync && !isOnCanvas && !request.Has(VFXPlayerParam.Position));
    }

    internal void Return(VFXEntity effect)
    {
        var pool = pools[(effect.AssetId, effect.Transform is Area)];
        pool.Running--;
        pool.Idle.Enqueue(effect);
    }

    protected override void OnWake()
    {
        foreach (var data in CommonEntries)
        {
            if (!commonById.TryGetValue(data.id, out var entries))
                commonById.Add(data.id, entries = []);
            entries.Add(data);
        }
    }

    /// <returns>False when another one has begun so near to the place a moment ago.</returns>
    private bool TakeRoom(Vector3 place, float metres)
    {
        var now = Stage.Time.Now;
        foreach (ref readonly var other in taken.AsSpan())
            if (other.Until > now && Vector3.DistanceSquared(other.Place, place) < metres * metres)
                return false;

        taken[nextTaken] = (place, now + SecondsOfRoom);
        nextTaken = (nextTaken + 1) % taken.Length;
        return true;
    }

    /// <summary>The effect that has been idle longest, or a new one.</summary>
    private VFXEntity? Take(VFXData data, bool isOnCanvas, bool isLimited)
    {
        var key = (data.AssetId, isOnCanvas);
        if (!pools.TryGetValue(key, out var pool))
            pools.Add(key, pool = new Pool(Load(isOnCanvas ? data.AssetKey + OnCanvas : data.AssetKey)));
        if (isLimited && pool.Most > 0 && pool.Running >= pool.Most)
            return null;

        if (!pool.Idle.TryDequeue(out var effect) || !effect.IsAlive())
            effect = Make(pool, data.AssetId, isOnCanvas);
        if (effect != null)
            pool.Running++;
        return effect;
    }

    private VFXEntity? Make(Pool pool, int assetId, bool isOnCanvas)
    {
        if (pool.Template?.Instantiate<VFXEntity>() is not { } made)
            return null;

        made.Object.SetActive(false);
        if (!isOnCanvas)
            made.Transform.SetParent(Transform, false);
        (made.Home, made.AssetId, pool.Most) = (this, assetId, made.MostRunning);
        return made;
    }

    /// <summary>Effects are built from texts that were read before, so they are there at once.</summary>
    private Template? Load(string key)
    {
        var loading = Stage.Assets.LoadAsync<Template>(key);
        var template = loading.IsCompletedSuccessfully ? loading.Result : null;
        if (template is null)
            Log.Warning($"There is no effect asset \"{key}\".");
        return template;
    }

    /// <summary>The effects of one asset.</summary>
    private sealed class Pool(Template? template)
    {
        public Template? Template => template;

        public Queue<VFXEntity> Idle { get; } = [];

        public int Running { get; set; }

        /// <summary>0 for any number.</summary>
        public int Most { get; set; }
    }
}
