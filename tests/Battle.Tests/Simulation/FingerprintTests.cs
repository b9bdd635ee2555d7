namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.Utils;

/// <summary>Replays and old clients rely on battles that go as they did. The revision says when they don't.</summary>
[Collection(nameof(HostLogger))]
public sealed class FingerprintTests : IDisposable
{
    public FingerprintTests() => HostLogger.SetLogger(static (_, _) => { }, static (_, _, _) => { });

    /// <summary>If it was meant: <c>dotnet run --project tools/PlayBattle -- --fingerprints</c>.</summary>
    [Fact]
    public void A_battle_that_goes_differently_has_a_new_revision() => Assert.Equal(Fingerprints.Kept, Fingerprints.Take());

    public void Dispose() => HostLogger.SetLogger(null, null);
}
