namespace Vorn.Tiel.UI.Control;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;

public static class CountDownExtension
{
    /// <summary>Shows how long it is until a time of the server's clock, and stops at 0.</summary>
    public static IDisposable CountDownTo(this TextSetterForTime text, Observable<int> time, ITimeModel timeModel) =>
        timeModel.ObserveSecondsUntil(time).Subscribe(text, static (left, t) => t.SetText(left));
}
