namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>An item that can be used in a battle. On the player's side it is the button that uses it.</summary>
[ResourceKey("Slot_InGame_Usable")]
public sealed class SlotInGameUsablePresenter : Presenter<IUsable>
{
    private static readonly TimeSpan BetweenUses = TimeSpan.FromSeconds(1);

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IWorldObserver worldObserver = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IInGameModel inGameModel = null!;

    [Part]
    private readonly Image image = null!;

    [Part]
    private readonly Button? button;

    /// <summary>Covers what is left of the wait.</summary>
    [Part]
    private readonly CoolTimeShade? coolTime;

    [Part]
    private readonly Label? coolTimeTxt;

    private int usableId;
    private int shownTenths;

    protected override void OnSetup(IUsable usable)
    {
        if (inGameModel.CanControl)
            button?.BindToOnClick(() => Use(usable)).DisposeOnHide(this);
        usable.UsableId.Subscribe(this, static (id, slot) => slot.ShowItem(id)).DisposeOnHide(this);
        usable
            .UsableId.CombineLatest(usable.Stack, static (id, stack) => id > 0 && stack > 0)
            .DistinctUntilChanged()
            .Subscribe(this, static (isThere, slot) => slot.ShowIsThere(isThere))
            .DisposeOnHide(this);
        if (coolTime == null)
            return;

        worldObserver
            .TickValue.Subscribe(tick => ShowCoolTime(usable.LockTick.CurrentValue - tick, usable.TypeUsableCoolTime.CurrentValue))
            .DisposeOnHide(this);
    }

    protected override void OnHide()
    {
        base.OnHide();
        usableId = 0;
    }

    /// <summary>A second passes before the next use.</summary>
    private async Task Use(IUsable usable)
    {
        if (usable.Stack.CurrentValue > 0 && worldObserver.TickValue.CurrentValue < usable.LockTick.CurrentValue)
        {
            systemMessage.Refuse(Area, "ingame_cooltime_msg");
            return;
        }

        usable.RequestUseUsable();
        await Task.Delay(BetweenUses, Stage.TimeProvider, Showing);
    }

    private void ShowItem(int id)
    {
        if (id == usableId)
            return;

        usableId = id;
        Area.Play(Movement.Jump);
        image.SetSprite(spriteAssetContainer, tableFacade.GetTable<TableUsable>().GetValue(id, false)?.rid_icon);
    }

    private void ShowIsThere(bool isThere)
    {
        image.Object.SetActive(isThere);
        Area.Play(Movement.Jump);
    }

    private void ShowCoolTime(int left, int whole)
    {
        var isLocked = left > 0 && whole > 0;
        coolTime!.Rate = isLocked ? left / (float)whole : 0;
        var tenths = isLocked ? (int)MathF.Ceiling(HrUtility.GetSecondsFromTick(left) * 10) : 0;
        if (tenths == shownTenths || coolTimeTxt == null)
            return;

        shownTenths = tenths;
        coolTimeTxt.Object.SetActive(isLocked);
        coolTimeTxt.Text = Numerals.WriteSeconds(tenths);
    }
}
