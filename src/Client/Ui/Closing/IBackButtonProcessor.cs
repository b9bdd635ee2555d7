namespace Vorn.Tiel.UI;

using System;

/// <summary>What the back key does while this is the topmost that it can mean.</summary>
public interface IBackButtonAction
{
    /// <summary>Whether it lies over all that isn't, also over what was opened later.</summary>
    bool IsInFront => false;

    void Action();
}

public interface IBackButtonProcessor
{
    /// <summary>Lets the back key mean this, until what it answers is disposed.</summary>
    IDisposable Register(IBackButtonAction action);
}
