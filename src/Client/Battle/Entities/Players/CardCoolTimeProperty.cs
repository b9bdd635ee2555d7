namespace Vorn.Tiel.HostRender.Entity;

using R3;
using Vorn.Tiel.HostRender.Utility;

/// <summary>A countdown that a card's views write and its slot shows. Each side has one for each card.</summary>
public sealed class CardCoolTimeProperty
{
    private readonly ReactiveProperty<int> coolTime = new();
    private readonly ReactiveProperty<float> coolTimeRate = new();

    public int StartTick { get; set; }

    /// <summary>The largest number stands for a time without end, which isn't shown.</summary>
    public int EndTick { get; set; }

    /// <summary>Whole seconds that are left.</summary>
    public ReadOnlyReactiveProperty<int> CoolTime => coolTime;

    /// <summary>The part that is left.</summary>
    public ReadOnlyReactiveProperty<float> CoolTimeRate => coolTimeRate;

    public void OnTick(int tick)
    {
        var isRunning = tick <= EndTick && EndTick < int.MaxValue && StartTick < EndTick;
        coolTime.Value = isRunning ? (int)HrUtility.GetSecondsFromTick(EndTick - tick) : 0;
        coolTimeRate.Value = isRunning ? (EndTick - tick) / (float)(EndTick - StartTick) : 0;
    }
}
