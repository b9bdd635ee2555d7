namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform;

internal static class NoticeExtension
{
    /// <summary>Says after a while that a notice is over, unless it is hidden before.</summary>
    public static void EndAfter(this PresenterBase notice, float seconds, IObserver<Unit> end)
    {
        var wait = Tween
            .Wait(seconds)
            .EndingWith(notice)
            .OnComplete(() =>
            {
                end.OnNext(Unit.Default);
                end.OnCompleted();
            });
        Disposable.Create(() => wait.Kill()).DisposeOnHide(notice);
    }

    /// <summary>Says that a widget is over as soon as what it stands for isn't there any more.</summary>
    public static void EndWith(this PresenterBase widget, Observable<bool> isThere, IObserver<Unit> end) =>
        isThere
            .Where(static there => !there)
            .Take(1)
            .Subscribe(_ =>
            {
                end.OnNext(Unit.Default);
                end.OnCompleted();
            })
            .DisposeOnHide(widget);
}
