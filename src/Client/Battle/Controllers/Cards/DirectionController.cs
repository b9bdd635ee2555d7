namespace Vorn.Tiel.HostRender.Controller;

using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Shows by an arrow to which of its neighbours a unit looks.</summary>
public abstract class DirectionController : UnitController
{
    private SceneObject? shown;

    /// <summary>As the player sees it, on both boards.</summary>
    public SceneObject? Front { get; set; }

    /// <inheritdoc cref="Front"/>
    public SceneObject? Back { get; set; }

    public SceneObject? Left { get; set; }

    public SceneObject? Right { get; set; }

    public override void OnTick(int tick, IHREntity entity) => Show(Data is { } data ? GetArrow(data.UniqueProperty) : null);

    public override void End()
    {
        base.End();
        Show(null);
    }

    /// <param name="direction">As the rules count them, from 1 on: left, to the front, right, to the back.</param>
    protected SceneObject? GetArrow(int direction) =>
        (direction, Unit!.Faction == FactionType.Ally) switch
        {
            (1, _) => Left,
            (2, true) or (4, false) => Front,
            (3, _) => Right,
            (4, true) or (2, false) => Back,
            _ => null,
        };

    protected void Show(SceneObject? arrow)
    {
        if (arrow == shown)
            return;

        shown?.SetActive(false);
        shown = arrow;
        shown?.SetActive(true);
    }
}
