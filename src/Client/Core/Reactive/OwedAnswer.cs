namespace Vorn.Tiel;

using System;

/// <summary>
/// The window's side of an answer. A setup makes it first of all and ties it to its showing: whatever ends the showing then
/// says "no", unless the window has answered.
/// </summary>
/// <param name="to">The opener, if it wants to know.</param>
public sealed class OwedAnswer<T>(IObserver<T>? to, T no = default!) : IObserver<T>, IDisposable
{
    private bool isGiven;
    private bool isOver;

    public void OnNext(T value)
    {
        if (isOver)
            return;

        isGiven = true;
        to?.OnNext(value);
    }

    public void OnError(Exception error)
    {
        if (isOver)
            return;

        isOver = true;
        to?.OnError(error);
    }

    public void OnCompleted()
    {
        if (!isGiven)
            OnNext(no);
        if (isOver)
            return;

        isOver = true;
        to?.OnCompleted();
    }

    public void Dispose() => OnCompleted();
}
