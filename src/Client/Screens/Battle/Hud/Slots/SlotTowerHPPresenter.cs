namespace Vorn.Tiel.UI;

using System;
using System.Globalization;
using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>A tower's hearts; in sudden death they look different, and the first loss takes them all.</summary>
public sealed class SlotTowerHPPresenter : Presenter<ITowerHPModel>
{
    private const string SuddenDeathState = "SuddenDeathState";
    private const int MostHearts = 3;

    [Part]
    private readonly StateActivator stateActivator = null!;

    private int suddenDeathHP;

    protected override void OnSetup(ITowerHPModel model)
    {
        suddenDeathHP = 0;
        model.Hp.Subscribe(this, static (hp, slot) => slot.ShowHearts(hp)).DisposeOnHide(this);
        model.OnDamaged.Subscribe(this, static (_, slot) => slot.Area.Play(Movement.Jump)).DisposeOnHide(this);
        model.OnSuddenDeath.Subscribe(this, static (hp, slot) => slot.BeginSuddenDeath(hp)).DisposeOnHide(this);
    }

    private void ShowHearts(int hp)
    {
        int hearts = suddenDeathHP > 0 ? 0 : Math.Clamp(hp, 0, MostHearts);
        stateActivator.SetState(hearts.ToString(CultureInfo.InvariantCulture));
    }

    private void BeginSuddenDeath(int hp)
    {
        suddenDeathHP = hp;
        stateActivator.SetState(SuddenDeathState);
        Area.Play(Movement.Jump);
    }
}
