namespace Vorn.Tiel.HostRender.Controller;

using global::System.Collections.Generic;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Shows parts of the unit only with certain numbers of stars.</summary>
public sealed class UnitStarVisibleController : UnitController
{
    private int star;

    public List<VisibleData> Visible { get; init; } = [];

    public void OnChangeStar(int star)
    {
        if (star == this.star)
            return;

        this.star = star;
        foreach (var part in Visible)
            part.Node.SetActive(part.Star.Contains(star));
    }

    public override void Begin()
    {
        base.Begin();
        OnChangeStar(Unit!.Star);
    }

    public override void OnTick(int tick, IHREntity entity) => OnChangeStar(Unit!.Star);

    public override void End()
    {
        base.End();
        star = 0;
    }

    public sealed record VisibleData(List<int> Star, SceneObject Node);
}

/// <summary>Has one part of the unit for each of its stars.</summary>
public sealed class UnitStaticController : UnitController
{
    private int star = -1;

    public List<SceneObject> StarVisuals { get; init; } = [];

    public override void OnTick(int tick, IHREntity entity)
    {
        if (star == Unit!.Star)
            return;

        star = Unit.Star;
        for (var i = 0; i < StarVisuals.Count; i++)
            StarVisuals[i].SetActive(i < star);
    }
}
