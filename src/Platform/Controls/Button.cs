namespace Vorn.Tiel.Platform;

using R3;

/// <summary>Does something when it is tapped.</summary>
public sealed class Button : Pressable
{
    private readonly Subject<Unit> clicks = new();

    /// <summary>Taps while it can be used.</summary>
    public Observable<Unit> OnClick => clicks;

    /// <summary>The same taps, and makes it a <see cref="Pressable.IsDecision"/>.</summary>
    public Observable<Unit> AsDecision()
    {
        IsDecision = true;
        return clicks;
    }

    protected override void Act() => clicks.OnNext(Unit.Default);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        clicks.OnCompleted();
    }
}
