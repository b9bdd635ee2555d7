namespace Vorn.Tiel.Platform;

using System.Numerics;

/// <summary>Plays movements on an area of a canvas, one at a time, and remembers how it stands at rest.</summary>
public sealed class Mover : Component
{
    private CanvasGroup? group;
    private Vector2 place;
    private Vector2 size;
    private float turn;
    private Tween running;

    /// <summary>Shows the first moment at once, so that what enters late isn't seen before. Keeps real time.</summary>
    public Tween Play(Movement movement, float delay = 0)
    {
        running.Kill();
        if (group is null)
        {
            group = Object.GetOrAddComponent<CanvasGroup>();
            (place, size, turn) = (Area.Offset, new Vector2(Area.LocalScale.X, Area.LocalScale.Y), Area.Turn);
        }

        Show(movement.At(0));
        running = Tween
            .Number(0, 1, movement.Seconds, t => Show(movement.At(t)))
            .Eased(Ease.Linear)
            .Delayed(delay)
            .InRealTime()
            .EndingWith(this);
        return running;
    }

    private void Show(Moment moment)
    {
        Area.Offset = place - new Vector2(0, moment.Up);
        Area.LocalScale = new Vector3(size * moment.Size * new Vector2(moment.Wide, 1 / moment.Wide), 1);
        Area.Turn = turn + moment.Turn;
        group!.Alpha = moment.Alpha;
    }
}
