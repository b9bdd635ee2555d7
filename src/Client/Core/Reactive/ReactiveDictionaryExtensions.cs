namespace Vorn.Tiel;

using R3;
using Vorn.Tiel.Platform;

public static class ReactiveDictionaryExtensions
{
    /// <summary>Values have come or gone.</summary>
    public static Observable<Unit> ObserveMembership<TKey, TValue>(this IReadOnlyReactiveDictionary<TKey, TValue> values)
        where TKey : notnull =>
        Observable.Merge(values.OnAdd.AsUnitObservable(), values.OnRemove.AsUnitObservable(), values.OnReset).OncePerFrame();

    /// <summary>What happens many times at once, because of one answer of the server, is told once: with the next frame.</summary>
    public static Observable<Unit> OncePerFrame(this Observable<Unit> source) =>
        source.SelectAwait(
            static async (_, _) =>
            {
                await Stage.Current.NextFrame();
                return Unit.Default;
            },
            AwaitOperation.Drop
        );
}
