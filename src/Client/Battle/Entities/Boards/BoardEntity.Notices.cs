namespace Vorn.Tiel.HostRender.Entity;

using SkiaSharp;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <content>Gains and losses of mana, and cards that were raised.</content>
public partial class BoardEntity
{
    [Inject]
    private FloatingPresenterFactory? floatingPresenterFactory;

    private void OnManaModifyEvent(int userId, int mana) =>
        Guard(() =>
        {
            if (worldObserver.GetTower(Faction) is not { } tower)
                return;

            tower.GetController<TowerAnimatorController>()?.Hit();
            if (mana > 0)
                floatingPresenterFactory.ShowFloatingUI<ManaObtainPresenter, int, SKColor>(
                    tower.Transform,
                    tower.FloatingUIOffset,
                    mana,
                    SKColors.White,
                    FXExtraInfo.None
                );
            else if (mana < 0)
                floatingPresenterFactory.ShowFloatingUI<TowerManaObtainPresenter, int>(
                    tower.Transform,
                    tower.FloatingUIOffset,
                    mana,
                    FXExtraInfo.None
                );
        });

    private void OnUnitDispelled(UnitData unit, ConstProjectile constProj, bool fromOpponent) =>
        Guard(() =>
        {
            if (constProj.GainManaOnDispell != 0 && FindCell(unit.CellIndex) is { } cell)
                floatingPresenterFactory.ShowFloatingUI<ManaObtainPresenter, int, SKColor>(
                    cell.ViewData.Node,
                    HostRenderConst.DispellGainManaPresenterOffset,
                    constProj.GainManaOnDispell,
                    SKColors.White,
                    FXExtraInfo.None
                );
        });

    private void ShowPowerUp(PowerUpEvent powerUp)
    {
        var cardStats = worldObserver.GetCardStats(Faction);
        foreach (var cell in cellList)
        {
            if (cell.UnitEntity is not { } unit || cardStats?.GetOriginIdCard(unit.Id) != powerUp.CardId)
                continue;

            BoardViewData.OnPowerUp(cell.CellIndex);
            floatingPresenterFactory.ShowFloatingUI<PowerUpPresenter, int>(
                unit.Transform,
                unit.FloatingUIOffset,
                powerUp.Power - 1,
                ExtraInfo
            );
        }
    }
}
