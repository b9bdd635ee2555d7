namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>The masks that the Keika tower throws onto cells. They are never taken away, so their ids run 1, 2, 3.</summary>
public sealed partial class TowerData
{
    private readonly FastSortedList<int, KeikaMaskData> keikaMasks = new();

    public delegate void KeikaMaskDelegate(int id, KeikaMaskData mask);

    public delegate void KeikaMaskBindCellDelegate(int id, KeikaMaskData mask, int prevCellIndex, int newCellIndex);

    public event KeikaMaskDelegate? OnKeikaMaskAdd;
    public event KeikaMaskDelegate? OnKeikaMaskLevelChanged;
    public event KeikaMaskBindCellDelegate? OnKeikaMaskBindCellChanged;

    public int KeikaMaskCount => keikaMasks.Count;

    public KeikaMaskData? GetKeikaMask(int id) => keikaMasks.GetValueOrDefault(id);

    /// <summary>A mask on no cell whose time has come.</summary>
    public KeikaMaskData? GetFreeKeikaMask(int currentTick)
    {
        foreach (var mask in keikaMasks.Values)
        {
            if (mask.BindCellIndex == KeikaMaskData.NoCell && mask.Tick < currentTick)
                return mask;
        }

        return null;
    }

    public void AddKeikaMask(int activeTick)
    {
        var mask = new KeikaMaskData(KeikaMaskCount + 1, 1, KeikaMaskData.NoCell, this) { Tick = activeTick };
        keikaMasks.Add(mask.Id, mask);
        OnKeikaMaskAdd?.Invoke(mask.Id, mask);
    }

    internal void KeikaMaskLevelChanged(KeikaMaskData mask) => OnKeikaMaskLevelChanged?.Invoke(mask.Id, mask);

    internal void KeikaMaskBindCellChanged(KeikaMaskData mask, int prevCellIndex, int newCellIndex) =>
        OnKeikaMaskBindCellChanged?.Invoke(mask.Id, mask, prevCellIndex, newCellIndex);

    private void LoadKeikaMasks()
    {
        foreach (var (id, zipData) in data.KeikaMasks)
            keikaMasks.Add(id, KeikaMaskData.UnzipKeikaMaskData(id, zipData, this));
    }

    private void SaveKeikaMasks(TowerSyncData syncData)
    {
        syncData.KeikaMasks.Clear();
        foreach (var mask in keikaMasks.Values)
            syncData.KeikaMasks.Add(mask.Id, mask.ZipKeikaMaskData());
    }
}

/// <summary>One mask: its level and the cell that it lies on.</summary>
public sealed class KeikaMaskData(int id, int level, int bindCellIndex, TowerData owner)
{
    public const int NoCell = -1;

    public int Id { get; } = id;
    public int Level { get; private set; } = level;
    public int BindCellIndex { get; private set; } = bindCellIndex;
    public TowerData Owner { get; } = owner;

    /// <summary>From when it may be handed out; not kept in the record.</summary>
    public int Tick { get; set; }

    public void SetLevel(int level)
    {
        Level = level;
        Owner.KeikaMaskLevelChanged(this);
    }

    public void SetBindCellIndex(int cellIndex)
    {
        var previous = BindCellIndex;
        BindCellIndex = cellIndex;
        Owner.KeikaMaskBindCellChanged(this, previous, cellIndex);
    }

    public long ZipKeikaMaskData() => Zip(Level, BindCellIndex);

    /// <summary>The cell in the low 16 bits, the level above.</summary>
    public static long Zip(int level, int bindCellIndex) => ((long)level << 16) | (ushort)bindCellIndex;

    public static KeikaMaskData UnzipKeikaMaskData(int id, long zipData, TowerData owner) =>
        new(id, (ushort)(zipData >> 16), (short)zipData, owner);
}
