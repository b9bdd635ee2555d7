namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Shows a player's road and makes the views of what is on it.</summary>
public class RoadEntity : HRDataEntityBehaviour<RoadData>
{
    public RoadData? RoadData => Data;

    public int Usn => Data?.Usn ?? 0;

    public RoadViewData RoadViewData => throw new NotImplementedException();

    public ReadOnlyReactiveProperty<int> DebuffFireValue => throw new NotImplementedException();

    /// <summary>Mobs that a card made don't count.</summary>
    public bool HasAliveMob() => throw new NotImplementedException();

    public void SetRoadBuffVFXMaxValue(int cardId, BuffType buffType, int maxValue) => throw new NotImplementedException();
}
