namespace Vorn.Tiel.HostRender.Controller;

using R3;
using SkiaSharp;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.UI;

/// <summary>Shows by how much something of the unit has risen.</summary>
public sealed class UnitFieldDisplayController(UnitFieldDisplayController.FieldType fieldType) : UnitController
{
    private readonly ReactiveProperty<int> fieldValue = new();
    private readonly FloatingSlot<FloatingDamageUpPresenter> damage = new();
    private readonly FloatingSlot<FloatingUnitBuffPresenter> share = new();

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
        damage.Hide();
        share.Hide();
        if (value < 1)
            return;

        // swords beside what slows a road would be taken for damage
        if (fieldType == FieldType.DamageByTime)
            damage.Show(this, widget => widget.Show(value));
        else
            share.Show(this, widget => widget.Show(value, true, SKColors.White));
    }
}
