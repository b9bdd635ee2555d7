namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Earns one of two buffs for its board, or spends it, by the side to which it looks.</summary>
public sealed class KubabaController : DirectionController
{
    private readonly ReactiveProperty<int> gain = new();

    /// <summary>Held while the direction serves the board.</summary>
    public string PowerUpVfxId { get; init; } = "";

    /// <summary>Held while it harms it.</summary>
    public string PowerDownVfxId { get; init; } = "";

    public override void Begin()
    {
        base.Begin();
        UntilEnd(
            gain,
            sign =>
            {
                Hold(PowerUpVfxId, sign > 0);
                Hold(PowerDownVfxId, sign < 0);
            }
        );
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        base.OnTick(tick, entity);
        if (Data is not { } data || Card is not { } card)
            return;

        gain.Value = data.UniqueProperty switch
        {
            1 => GetSign(card.BoardLogicBuffParam),
            2 => GetSign(card.BoardLogicBuffParam02),
            3 => -GetSign(card.BoardLogicBuffParam),
            4 => -GetSign(card.BoardLogicBuffParam02),
            _ => 0,
        };
    }

    public override void End()
    {
        gain.Value = 0;
        base.End();
    }

    private int GetSign(BoardLogicBuffParam buff) =>
        global::System.Math.Sign(
            Data!.Upper.Scores.GetLogicBuffGenerator(buff.BuffGeneratorType, Unit!.Id, buff.BuffTargetIsSameToIdCard)?.Score ?? 0
        );
}
