namespace Vorn.Tiel.HostRender.Controller;

using global::System.Collections.Generic;
using global::System.Threading;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>
/// Shows each buff of a unit in the look of the card that gave it, and what the board gives to all units with as many stars. Only after
/// a change the buffs are gone through again.
/// </summary>
public sealed class VFXStateController : HRController
{
    private static readonly BuffType[] BoardBuffTypes = [BuffType.BuffDmgUp, BuffType.DebuffDmgDown];

    /// <summary>What plays: the effect, and the buffs and enchants that it stands for.</summary>
    private readonly Dictionary<long, CancellationTokenSource> playing = [];
    private readonly HashSet<long> wanted = [];
    private readonly List<long> gone = [];
    private readonly HashSet<BuffType> boardBuffs = [];
    private bool activate;
    private bool dirty;
    private VFXStateDefine? defines;
    private VFXPlayer? vfxPlayer;

    [Inject]
    private VFXSystem vfxSystem = null!;

    [Inject]
    private IWorldObserver worldObserver = null!;

    /// <summary>The unit has arrived: from now on its buffs show.</summary>
    public void Activate() => activate = true;

    public override void OnAwake()
    {
        base.OnAwake();
        defines = vfxSystem.Object.GetComponentInChildren<VFXStateDefine>(true);
        vfxPlayer = Object.GetComponentInChildren<VFXPlayer>(true);
    }

    public override void Begin()
    {
        base.Begin();
        Clear();
        var unit = GetEntity<UnitEntity>()!;
        unit.OnRefreshBuff.Subscribe(_ => dirty = true).DisposeOnEnd(this);
        unit.OnRefreshEnchant.Subscribe(_ => dirty = true).DisposeOnEnd(this);
        dirty = true;
    }

    public override void End()
    {
        base.End();
        activate = false;
        Clear();
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (defines == null || vfxPlayer is not { available: true } || GetEntity<UnitEntity>() is not { UnitData: { } data } unit)
            return;

        if (dirty && activate)
            Refresh(data, tick);
        dirty = false;
        if (activate)
            foreach (var buffType in BoardBuffTypes)
                UpdateBoardBuff(worldObserver.GetBoard(unit.Faction), unit, buffType);
    }

    private void Refresh(UnitData data, int tick)
    {
        wanted.Clear();
        foreach (var state in data.GetStateEnumerable())
            if (state.ActiveTick <= tick && (state.ExpireTick == 0 || tick < state.ExpireTick))
                Want(state.IdCard, state.BuffType);
        for (var enchants = data.GetEnchantEnumerable(); enchants.MoveNext(); )
            Want(0, enchants.Current.Key);

        gone.Clear();
        foreach (var key in playing.Keys)
            if (!wanted.Contains(key))
                gone.Add(key);
        foreach (var key in gone)
            Stop(key);
        foreach (var key in wanted)
            if (!playing.ContainsKey(key))
                Play(key);
    }

    private void Want(int cardId, BuffType buffType)
    {
        if (defines!.GetData(cardId, buffType, VFXBuffFilter.Unit, false) is { } define)
            wanted.Add(define.Key);
    }

    private void Play(long key)
    {
        var handle = playing[key] = new CancellationTokenSource();
        vfxPlayer!.Play(defines!.GetData(key)!, Object, handle.Token, VFXPlayerParameter.Empty);
    }

    private void Stop(long key)
    {
        if (playing.Remove(key, out var handle))
            handle.Cancel();
    }

    private void UpdateBoardBuff(BoardEntity board, UnitEntity unit, BuffType buffType)
    {
        if (defines!.GetData(0, buffType, VFXBuffFilter.Unit, true) is not { } define)
            return;

        var isOn = board.BoardData?.GetOwnValue(unit.Star, buffType) >= 1; // a mark on everybody would tell nobody apart
        if (isOn && boardBuffs.Add(buffType))
            vfxPlayer!.Play(define, default, VFXPlayerParameter.Empty);
        else if (!isOn && boardBuffs.Remove(buffType))
            vfxPlayer!.Stop(define.AssetId);
    }

    private void Clear()
    {
        gone.Clear();
        gone.AddRange(playing.Keys);
        foreach (var key in gone)
            Stop(key);
        foreach (var buffType in boardBuffs)
            if (defines?.GetData(0, buffType, VFXBuffFilter.Unit, true) is { } define)
                vfxPlayer?.Stop(define.AssetId);
        boardBuffs.Clear();
    }
}
