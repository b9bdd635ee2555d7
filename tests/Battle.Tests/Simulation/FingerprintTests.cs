namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Linq;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.Utils;

/// <summary>Replays and old clients rely on battles that go as they did. The revision says when they don't.</summary>
[Collection(nameof(HostLogger))]
public sealed class FingerprintTests : IDisposable
{
    public FingerprintTests() => HostLogger.SetLogger(static (_, _) => { }, static (_, _, _) => { });

    [Fact]
    public void A_battle_that_goes_differently_has_a_new_revision()
    {
        var taken = Fingerprints.Take();
        if (taken.SequenceEqual(Fingerprints.Kept))
            return;

        var changes = string.Join(", ", Fingerprints.FindChanges(taken));
        var what = changes == "" ? "Some deeds are new, or told in other words" : $"Battles go differently with {changes}";
        Assert.Fail($"{what}. If that was meant:\ndotnet run --project tools/PlayBattle -- --fingerprints");
    }

    public void Dispose() => HostLogger.SetLogger(null, null);
}
