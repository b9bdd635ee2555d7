namespace Vorn.Tiel.HostRender.Controller;

using Vorn.Tiel.HostRender.Entity;

/// <summary>Shines in two steps, the more there is of its card on the board.</summary>
public abstract class CountTierController : UnitController, IUnitRefreshListener
{
    /// <summary>0 to 2.</summary>
    private int tier;

    /// <summary>Held, one for each step.</summary>
    public string[] PowerUpVfxIds { get; init; } = ["", ""];

    public override void OnEvent(IHREvent hrEvent)
    {
        if (hrEvent is not HREventRefreshUnit || Unit?.Cell is null || Card is not { } card)
            return;

        var count = GetCount();
        Show(
            Reaches(card.UnitBuffArg6) ? 2
            : Reaches(card.UnitBuffArg4) ? 1
            : 0
        );

        bool Reaches(int least) => least > 0 && count >= least;
    }

    public override void End()
    {
        base.End();
        Show(0);
    }

    protected abstract int GetCount();

    private void Show(int next)
    {
        if (next == tier)
            return;

        if (tier > 0)
            Hold(PowerUpVfxIds[tier - 1], false);
        tier = next;
        if (tier > 0)
            Hold(PowerUpVfxIds[tier - 1], true);
    }
}

/// <summary>The stars count.</summary>
public sealed class DaviController : CountTierController
{
    protected override int GetCount() => WorldObserver.GetStarCount(Unit!.Id, Unit.Faction, true);
}

/// <summary>The units count.</summary>
public sealed class DaviChampController : CountTierController
{
    protected override int GetCount() => WorldObserver.GetUnitCount(Unit!.Id, Unit.Faction);
}
