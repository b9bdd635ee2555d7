namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using global::System.Numerics;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;

/// <summary>Shows one cell of a board, and decides which unit stands on it. Its id is the cell's index.</summary>
public class CellEntity() : HRDataEntity<UnitData>(useTimeLine: false, useSyncValue: false)
{
    public UnitData? UnitData => Data;

    public int CellIndex => Id;

    public int CardId => Data?.IdCard ?? 0;

    public int Star => Data?.Star ?? 0;

    public int Usn => Data?.Usn ?? 0;

    public long InstanceId => Data?.InstanceId ?? 0;

    /// <summary>None for an empty cell.</summary>
    public ConstCard? ConstCard => CardId > 0 ? Data!.ConstCard : null;

    /// <summary>In the world.</summary>
    public Vector3 Position => throw new NotImplementedException();

    /// <summary>The unit that is shown now, or none.</summary>
    public UnitEntity? UnitEntity => throw new NotImplementedException();

    public CellViewData ViewData => throw new NotImplementedException();

    public List<CellEntity> Siblings { get; } = [];

    public bool Selected
    {
        get => throw new NotImplementedException();
        set => throw new NotImplementedException();
    }

    /// <summary>Whether the selected unit may act on this cell.</summary>
    public bool Targetable { get; set; }

    public bool CanAction() => throw new NotImplementedException();

    public bool IsEmpty(int tick) => throw new NotImplementedException();

    public CellEntity? FindCell(CellConnectDir dir) => throw new NotImplementedException();

    public int GetSameStarUnitCount(int star, int cardId) => throw new NotImplementedException();
}
