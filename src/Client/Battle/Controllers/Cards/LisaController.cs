namespace Vorn.Tiel.HostRender.Controller;

using Vorn.Tiel.Host.Enum;

/// <summary>Strikes several mobs at once only thanks to a rune; without it, it shoots like any unit.</summary>
public sealed class LisaController : RusalkaController
{
    private bool spRuneEquipped;

    public override bool CustomProjCreator => spRuneEquipped;

    public override bool CustomProjShooter => spRuneEquipped;

    public override void Begin()
    {
        base.Begin();
        WithData(() => spRuneEquipped = Data!.GetRuneValue(RuneBuffKey.rune_sp_atk_multi_target) > 0);
    }
}
