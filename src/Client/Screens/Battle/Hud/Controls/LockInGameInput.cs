namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.Platform;

/// <summary>Keeps touches from the battle for as long as its object is active.</summary>
public sealed class LockInGameInput : Component
{
    private IDisposable? inputLock;

    [Inject]
    private readonly IGlobalTouchEvent globalTouchEvent = null!;

    protected override void OnEnable() => inputLock = globalTouchEvent.LockInput();

    protected override void OnDisable()
    {
        inputLock?.Dispose();
        inputLock = null;
    }
}
