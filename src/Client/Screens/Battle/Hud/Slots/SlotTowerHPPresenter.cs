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
    private const string ManyState = "Many";

    [Part]
    private readonly StateActivator stateActivator = null!;

    /// <summary>One for each heart that the tower can have; more than there are places for are a number.</summary>
    [Part]
    private readonly SceneObject[] places = [];

    [Part]
    private readonly Label countText = null!;

    private ITowerHPModel model = null!;
    private int suddenDeathHP;

    protected override void OnSetup(ITowerHPModel model)
    {
        (this.model, suddenDeathHP) = (model, 0);
        model.Hp.Subscribe(this, static (hp, slot) => slot.ShowHearts(hp)).DisposeOnHide(this);
        model.OnDamaged.Subscribe(this, static (_, slot) => slot.Area.Play(Movement.Jump)).DisposeOnHide(this);
        model.OnSuddenDeath.Subscribe(this, static (hp, slot) => slot.BeginSuddenDeath(hp)).DisposeOnHide(this);
    }

    private void ShowHearts(int hp)
    {
        var hearts = suddenDeathHP > 0 ? 0 : Math.Max(hp, 0);
        var text = hearts.ToString(CultureInfo.InvariantCulture);
        for (var i = 0; i < places.Length; i++)
            places[i].SetActive(i < model.MostHp && hearts <= places.Length);
        countText.Text = text;
        stateActivator.SetState(hearts > places.Length ? ManyState : text);
    }

    private void BeginSuddenDeath(int hp)
    {
        suddenDeathHP = hp;
        places[0].SetActive(true);
        stateActivator.SetState(SuddenDeathState);
        Area.Play(Movement.Jump);
    }
}
