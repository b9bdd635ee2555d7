namespace Vorn.Tiel.HostRender.Entity;

/// <summary>Waits for the player to pick a unit.</summary>
public interface ISelectUnitListener
{
    void OnSelectUnit(CellEntity cell);
}
