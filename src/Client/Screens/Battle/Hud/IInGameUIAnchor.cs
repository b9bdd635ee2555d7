namespace Vorn.Tiel.UI;

using System.Numerics;

/// <summary>Where in the battle something has to fly to, so that it seems to become one of the counts over it. False without that count.</summary>
public interface IInGameUIAnchor
{
    bool GetGoldUIWorldPosition(out Vector3 worldPos);

    bool GetDropBoxUIWorldPosition(out Vector3 worldPos);

    bool GetRaidCoinUIWorldPosition(out Vector3 worldPos);

    bool GetManaUIWorldPosition(out Vector3 worldPos);

    /// <summary>Mana that flew to the purse is there.</summary>
    void OnManaArrived();
}
