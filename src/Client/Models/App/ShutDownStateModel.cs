namespace Vorn.Tiel.Model;

using System;
using R3;

/// <inheritdoc cref="IShutDownStateModel"/>
public sealed class ShutDownStateModel : ModelBase, IShutDownStateModel
{
    private readonly ReactiveProperty<bool> isShutDown = new();

    public ReadOnlyReactiveProperty<bool> IsShutDown => isShutDown;

    public void SetShutDown() => isShutDown.Value = true;

    public void ThrowIfShutDown()
    {
        if (isShutDown.Value)
            throw new ShutDownException();
    }

    protected override void OnDispose() => isShutDown.Dispose();
}

/// <summary>Ends whatever was on its way when the game has to begin anew.</summary>
public sealed class ShutDownException : Exception;
