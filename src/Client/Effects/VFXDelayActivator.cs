namespace Vorn.Tiel.Effects;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>Shows objects a moment after it is switched on itself, or at once when told to.</summary>
public sealed class VFXDelayActivator : Component
{
    private readonly Showing showing = new();

    public List<SceneObject> Objects { get; init; } = [];

    /// <summary>In seconds.</summary>
    public float Delay { get; init; } = 0.1f;

    /// <summary>Doesn't touch the component's own switch.</summary>
    public void SetEnable(bool enable)
    {
        foreach (var item in Objects)
            if (item.IsAlive())
                item.SetActive(enable);
    }

    protected override void OnEnable()
    {
        showing.Begin();
        ShowLater().FireAndForget();
    }

    protected override void OnDisable() => showing.End();

    private async Task ShowLater()
    {
        await Task.Delay(TimeSpan.FromSeconds(Delay), Stage.TimeProvider, showing.Token);
        SetEnable(true);
    }
}
