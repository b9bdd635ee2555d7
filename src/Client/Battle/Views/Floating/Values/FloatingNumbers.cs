namespace Vorn.Tiel.UI;

using System.Globalization;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A text that its card's controller writes.</summary>
[ResourceKey("Floating_Text")]
public sealed class FloatingTextPresenter : Presenter<ReadOnlyReactiveProperty<string>>
{
    [Part]
    private Label text = null!;

    protected override void OnSetup(ReadOnlyReactiveProperty<string> value) => value.SubscribeToText(text).DisposeOnHide(this);
}

/// <summary>By how much the unit's damage has risen, in whole percent.</summary>
[ResourceKey("Floating_Damage_Up")]
public sealed class FloatingDamageUpPresenter : Presenter<int>
{
    [Part]
    private Label damageByTime = null!;

    protected override void OnSetup(int damageByTime) => this.damageByTime.Text = Numerals.ToShare($"{damageByTime / 100}");
}

/// <summary>Damage that is added to each of the unit's hits.</summary>
[ResourceKey("Floating_Dmg_Add_Txt")]
public sealed class FloatingDmgAddPresenter : Presenter<ReadOnlyReactiveProperty<int>>
{
    [Part]
    private Label text = null!;

    protected override void OnSetup(ReadOnlyReactiveProperty<int> addDamage) => addDamage.Subscribe(Show).DisposeOnHide(this);

    private void Show(int added)
    {
        if (added < 1)
            Hide();
        else
            text.Text = added.ToString(CultureInfo.InvariantCulture);
    }
}

/// <summary>How many stars the unit has taken in.</summary>
[ResourceKey("Floating_Unit_Stat_Strigoy")]
public sealed class StrigoyCountPresenter : Presenter<int>
{
    [Part]
    private Label text = null!;

    protected override void OnSetup(int count) => text.Text = count.ToString(CultureInfo.InvariantCulture);
}
