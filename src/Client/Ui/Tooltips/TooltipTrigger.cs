namespace Vorn.Tiel.UI;

using System.Linq;
using System.Numerics;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The edge of something at which its explanation appears.</summary>
public enum EAnchorEdge
{
    Top = 0,
    Left = 1,
    Right = 2,
    Bottom = 3,
}

/// <summary>Makes a part ask for its explanation when it is touched. What explains it says the code of the window.</summary>
[JoinsParts("picture")]
public sealed class TooltipTrigger : Component, IPressTarget, IShapesPointer
{
    private readonly Subject<Param> shows = new();
    private readonly Subject<Unit> hides = new();

    public EAnchorEdge Edge { get; set; }

    /// <summary>Whether it already asks when the finger comes, not only when it leaves.</summary>
    public bool AsksOnPress { get; set; }

    /// <summary>Each request.</summary>
    public Observable<Param> onShow => shows;

    /// <inheritdoc cref="onShow"/>
    public Observable<Param> OnShowAsObservable() => shows;

    /// <summary>Each time the finger leaves.</summary>
    public Observable<Unit> OnHideAsObservable() => hides;

    /// <summary>Where the explanation belongs.</summary>
    public Param GetParam() => new(Area, Edge);

    PointerShape IShapesPointer.ShapeAt(Vector2 position) => PointerShape.Hand;

    void IPressTarget.OnPress(in PointerEvent at)
    {
        if (AsksOnPress)
            Ask();
    }

    void IPressTarget.OnRelease(in PointerEvent at, bool isOver)
    {
        if (!AsksOnPress && isOver)
            Ask();
        hides.OnNext(Unit.Default);
    }

    void IPressTarget.OnPressCancel() => hides.OnNext(Unit.Default);

    /// <summary>A button on the same part has a sound of its own.</summary>
    private void Ask()
    {
        if (Object.GetComponent<Pressable>() is null)
            Stage.Pointer.PlaySound?.Invoke("tap");
        shows.OnNext(GetParam());
    }

    protected override void OnWake()
    {
        if (!Object.Components.Any(static c => c is Graphic { TakesPointer: true }))
            Object.AddComponent(new Panel { TakesPointer = true });
    }

    protected override void OnDestroy()
    {
        shows.OnCompleted();
        hides.OnCompleted();
    }

    public readonly record struct Param(Area Rect, EAnchorEdge Edge);
}
