namespace Vorn.Tiel;

using System;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.Platform;

public sealed class TriggerTests : StageTest
{
    [Fact]
    public void A_scene_does_what_it_offers_with_values_written_as_words()
    {
        var scene = Stage.Contexts.Create("ingame");
        scene.Offer("Hit", (int damage, FactionType side) => Say($"{damage} {side}"));
        scene.Offer("Hit", () => Say("hit"));
        Triggers.Run("hit 3 enemy");
        Triggers.Run("Hit");
        Assert.Equal(["3 Enemy", "hit"], Calls);

        Assert.StartsWith("Expected: Hit damage Ally|", Assert.Throws<FormatException>(() => Triggers.Run("Hit three Enemy")).Message);
        Assert.Contains("  Hit damage Ally|", Assert.Throws<FormatException>(() => Triggers.Run("Miss")).Message);
        Assert.Equal(2, Calls.Count);
    }
}
