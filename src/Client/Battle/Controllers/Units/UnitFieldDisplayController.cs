namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.UI;

/// <summary>Shows by how much something of the unit has risen.</summary>
public sealed class UnitFieldDisplayController(UnitFieldDisplayController.FieldType fieldType) : UnitController
{
    private readonly ReactiveProperty<int> fieldValue = new();
    private readonly FloatingSlot<FloatingDamageUpPresenter> widget = new();

    public enum FieldType
    {
        /// <summary>What its age adds to its damage.</summary>
        DamageByTime = 0,

        /// <summary>What it does to the road.</summary>
        RoadBuffValue = 1,

        /// <summary>What it does to its board.</summary>
        BoardBuff = 2,
    }

    public override void Begin()
    {
        base.Begin();
        fieldValue.Value = 0;
        UntilEnd(fieldValue, Show);
    }

    public override void OnTick(int tick, IHREntity entity) =>
        fieldValue.Value = fieldType switch
        {
            _ when Card is null => 0,
            FieldType.DamageByTime => Data!.DamageByTime,
            FieldType.RoadBuffValue => Card.RoadBuffValue,
            _ => Card.UnitBuffArg1,
        };

    private void Show(int value)
    {
        if (value > 0)
            widget.Show(this, w => w.Show(value));
        else
            widget.Hide();
    }
}
