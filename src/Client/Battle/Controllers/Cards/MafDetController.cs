namespace Vorn.Tiel.HostRender.Controller;

using Vorn.Tiel.HostRender.Entity;

/// <summary>Lets its card's slot count down while the unit is awakened.</summary>
public sealed class MafDetController : AwakenAttackController
{
    private CardCoolTimeProperty? cardCoolTimeProperty;

    public override void Begin()
    {
        base.Begin();
        cardCoolTimeProperty = WorldObserver.CreateOrGetCoolTimeProperties(Unit!.Faction, Unit.Id);
    }

    public override void OnAwaken(int awakenStartTick, int awakenEndTick)
    {
        if (cardCoolTimeProperty != null)
            (cardCoolTimeProperty.StartTick, cardCoolTimeProperty.EndTick) = (awakenStartTick, awakenEndTick);
    }

    /// <summary>Another awakening makes the time longer.</summary>
    public override void OnTick(int tick, IHREntity entity)
    {
        base.OnTick(tick, entity);
        if (cardCoolTimeProperty != null && Data is { AwakeEndTick: not 0 } data)
            cardCoolTimeProperty.EndTick = data.AwakeEndTick;
    }

    public override void End()
    {
        base.End();
        cardCoolTimeProperty = null;
    }
}
