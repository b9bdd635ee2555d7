namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;

/// <summary>
/// Brings a unit over from the cell that it changes places with: it stands there for the first half of its wait and glides over
/// in the second.
/// </summary>
/// <param name="departing">The unit that stands there as the unit sees it go; it leaves as soon as the move begins.</param>
public sealed class UnitTransporter(Vector3 fromPosition, Vector3 toPosition, UnitEntityReference? departing)
{
    private UnitEntityReference? departing = departing;
    private int startTick;
    private float duration;

    public Vector3 FromPosition => fromPosition;

    /// <summary>Answers whether the unit is still on its way.</summary>
    public bool Update(int tick, UnitEntityReference target)
    {
        if (target.ActiveTick < tick)
            return Arrive(target);
        if (target.Unit is not { UnitState: UnitState.Switch } unit)
            return true;

        if (startTick == 0)
        {
            startTick = tick;
            duration = (target.ActiveTick - startTick) * 0.5f;
            if (departing is { Valid: true })
            {
                departing.NotifySwitchBegin();
                departing.Close();
            }

            departing = null;
        }

        if (duration <= 0)
            return Arrive(target);

        var left = Math.Clamp((target.ActiveTick - tick) / duration, 0, 1);
        unit.Transform.Position = Vector3.Lerp(toPosition, fromPosition, left);
        return true;
    }

    private bool Arrive(UnitEntityReference target)
    {
        if (target.Unit is { } unit)
            unit.Transform.Position = toPosition;
        target.SwitchComplete();
        return false;
    }
}
