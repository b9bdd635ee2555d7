namespace Vorn.Tiel.Host.Lockstep;

/// <summary>Counts which of the battle's mechanisms were seen at work.</summary>
public sealed class Coverage
{
    public void Watch(LockstepBattle battle) { }
}
