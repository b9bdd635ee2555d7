namespace Vorn.Tiel.Platform;

/// <summary>Lets a window, a clip or a bubble come with a movement and a sound whenever it is switched on, and go with others.</summary>
/// <param name="isSmall">Whether it makes less noise: bubbles, menus.</param>
public sealed class Entrance(Movement coming, Movement going, bool isSmall = false) : Component
{
    private const float SecondsToDarken = 0.14f;

    public Entrance()
        : this(Movement.Open, Movement.Leave) { }

    /// <summary>The darkened page around a window.</summary>
    private InputBlocker? Shade => Transform.Parent?.Object.GetComponent<InputBlocker>();

    protected override void OnEnable()
    {
        Area.Play(coming);
        if (Shade is { } shade)
        {
            shade.Colour = shade.Colour.WithAlpha(0);
            shade.FadeTo(1, SecondsToDarken).InRealTime();
        }

        if (!isSmall)
            Stage.Pointer.PlaySound?.Invoke("open");
    }

    /// <summary>The window itself is gone at once; what leaves is a picture of it.</summary>
    protected override void OnDisable()
    {
        if (Afterimage.Leave(Area, Shade, going) && !isSmall)
            Stage.Pointer.PlaySound?.Invoke("close");
    }
}
