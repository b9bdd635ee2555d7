namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;

/// <summary>The part of a canvas that windows are put into.</summary>
/// <param name="destroyOnDispose">Whether it ends with its context. A scene ends its own objects.</param>
public sealed class UIRoot(Transform rootUITransform, bool destroyOnDispose) : IDisposable
{
    /// <summary>None after the end.</summary>
    public Transform? RootUITransform { get; private set; } = rootUITransform;

    public void Dispose()
    {
        if (destroyOnDispose && RootUITransform.IsAlive())
            RootUITransform.Object.Destroy();
        RootUITransform = null;
    }
}
