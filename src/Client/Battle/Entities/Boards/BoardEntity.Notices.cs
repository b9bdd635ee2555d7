namespace Vorn.Tiel.HostRender.Entity;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Controller;

/// <content>Gains and losses of mana, and cards that were raised.</content>
public partial class BoardEntity
{
    private void OnManaModifyEvent(int userId, int mana) =>
        Guard(() => worldObserver.GetTower(Faction)?.GetController<TowerAnimatorController>()?.Hit());

    private void OnUnitDispelled(UnitData unit, ConstProjectile constProj, bool fromOpponent) { }

    private void ShowPowerUp(PowerUpEvent powerUp)
    {
        var cardStats = worldObserver.GetCardStats(Faction);
        foreach (var cell in cellList)
            if (cell.UnitEntity is { } unit && cardStats?.GetOriginIdCard(unit.Id) == powerUp.CardId)
                BoardViewData.OnPowerUp(cell.CellIndex);
    }
}
