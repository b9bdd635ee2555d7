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
    private FloatingPresenterFactory? floatingPresenterFactory; // none in scenes without widgets

    private void OnManaModifyEvent(int userId, int mana) =>
        HrLogger.Guard(ShowingFailed, (Board: this, mana), static e => e.Board.ShowChangeOfMana(e.mana));

    private void ShowChangeOfMana(int mana)
    {
        if (worldObserver.GetTower(Faction) is not { } tower)
            return;

        if (tower.Hp.CurrentValue > 0) // one that lies waits for its time to stand up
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
    }

    private void OnUnitDispelled(UnitData unit, ConstProjectile constProj, bool fromOpponent)
    {
        if (constProj.GainManaOnDispell != 0)
            HrLogger.Guard(
                ShowingFailed,
                (Board: this, unit.CellIndex, constProj.GainManaOnDispell),
                static e => e.Board.ShowManaOfDispell(e.CellIndex, e.GainManaOnDispell)
            );
    }

    private void ShowManaOfDispell(int cellIndex, int mana)
    {
        if (FindCell(cellIndex) is { } cell)
            floatingPresenterFactory.ShowFloatingUI<ManaObtainPresenter, int, SKColor>(
                cell.ViewData.Node,
                HostRenderConst.DispellGainManaPresenterOffset,
                mana,
                SKColors.White,
                FXExtraInfo.None
            );
    }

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
