namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>How much a burning road hurts.</summary>
public sealed class RoadBuffPresenter : Presenter<ReadOnlyReactiveProperty<int>>
{
    [Part]
    private readonly Label buffText = null!;

    protected override void OnSetup(ReadOnlyReactiveProperty<int> value) =>
        value.Subscribe(this, static (now, badge) => badge.ShowValue(now)).DisposeOnHide(this);

    private void ShowValue(int value)
    {
        buffText.Text = $"{value}";
        Area.Play(Movement.Jump);
    }
}

/// <summary>How much weaker units have become in the rounds that decide a battle.</summary>
public sealed class DecisiveDebuffPresenter : Presenter<ReadOnlyReactiveProperty<int>, int>
{
    [Part]
    private readonly SceneObject root = null!;

    [Part]
    private readonly Label debuffText = null!;

    protected override void OnSetup(ReadOnlyReactiveProperty<int> debuffValue, int maxValue) =>
        debuffValue.Subscribe((this, maxValue), static (now, w) => w.Item1.ShowValue(now, w.maxValue)).DisposeOnHide(this);

    private void ShowValue(int value, int maxValue)
    {
        root.SetActive(value != 0);
        if (value == 0)
            return;

        debuffText.Text = Numerals.ToShare($"{value / 100}");
        debuffText.Ink = Theme.Go.Light.Mix(Theme.Bad.Light, value / (float)Math.Max(1, maxValue));
        Area.Play(Movement.Jump);
    }
}

/// <summary>How many equal units a tower counts, in the colour of what they earn.</summary>
public sealed class NatalisTowerPresenter : Presenter<INatalisTowerInfo>
{
    /// <summary>By grade, from 0 on.</summary>
    [Part]
    private readonly SceneObject[] bgs = [];

    [Part]
    private readonly Label count = null!;

    private int lastGrade;

    protected override void OnSetup(INatalisTowerInfo info)
    {
        info.Count.Subscribe(count, static (now, label) => label.Text = $"{now}").DisposeOnHide(this);
        info.Grade.Subscribe(this, static (grade, widget) => widget.ShowGrade(grade)).DisposeOnHide(this);
    }

    private void ShowGrade(int grade)
    {
        for (var i = 0; i < bgs.Length; i++)
            bgs[i].SetActive(i == grade);
        if (grade > lastGrade)
            Area.Play(Movement.Jump);
        lastGrade = grade;
    }
}

/// <summary>How soon a tower's skill is free.</summary>
[ResourceKey("Slot_Medb_UI")]
public sealed class MedbTowerPresenter : Presenter<ReadOnlyReactiveProperty<int>, int>
{
    [Part]
    private readonly BarImageScaler bar = null!;

    [Part]
    private readonly Label text = null!;

    private bool isFull;

    protected override void OnSetup(ReadOnlyReactiveProperty<int> gauge, int maxGauge) =>
        gauge.Subscribe((this, maxGauge), static (now, w) => w.Item1.ShowGauge(now / (float)w.maxGauge)).DisposeOnHide(this);

    private void ShowGauge(float rate)
    {
        bar.Rate = rate;
        text.Text = Numerals.ToShare($"{(int)(rate * 100)}");
        if (rate >= 1 && !isFull)
            Area.Play(Movement.Jump);
        isFull = rate >= 1;
    }
}
