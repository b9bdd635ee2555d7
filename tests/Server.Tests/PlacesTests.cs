namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;

public sealed class PlacesTests
{
    private readonly Places places = new();
    private readonly List<string> closed = [];

    [Fact]
    public void Who_opens_many_lines_takes_their_places_only_from_themselves()
    {
        Come("other").GiveTo(new Caller(2, false));
        for (var i = 0; i < Limits.LinesPerPlayer + 2; i++)
            Come($"line {i}").GiveTo(new Caller(1, true));
        Come("at another port", port: "chat").GiveTo(new Caller(1, true));
        Assert.Equal(["line 0", "line 1"], closed);
    }

    [Fact]
    public void Guests_who_never_play_make_room_for_each_other_and_for_whoever_plays()
    {
        for (var i = 1; i <= Limits.Players; i++)
            Come($"{i}").GiveTo(new Caller(i, HasPlayed: i % 1000 == 1));
        Assert.Empty(closed);
        Come("player").GiveTo(new Caller(10_000, true));
        Come("guest").GiveTo(new Caller(10_001, false));
        Assert.Equal(["2", "3"], closed);
    }

    [Fact]
    public void However_many_guests_play_a_little_the_lines_of_earlier_players_hold()
    {
        Come("battle", "battles").GiveTo(new Caller(7, true));
        for (var guest = 100; guest < 100 + Limits.Players; guest++)
            foreach (var port in new[] { "web", "lobby", "battles", "chat" })
                Come($"{guest}", port).GiveTo(new Caller(guest, true));
        Assert.DoesNotContain("battle", closed);
        closed.Clear();
        Come("lobby", "lobby").GiveTo(new Caller(7, true));
        Assert.DoesNotContain("lobby", closed);
        Assert.Single(closed);
    }

    [Fact]
    public void Who_asks_too_often_makes_room_for_whoever_comes()
    {
        var lines = Enumerable.Range(0, Limits.Strangers).Select(i => Come($"{i}")).ToArray();
        lines[7].GiveTo(new Caller(1, true));
        lines[7].StepAside();
        Come("next");
        Come("last");
        Assert.Equal(["7", "0"], closed);
    }

    private Place Come(string name, string port = "web") => places.Take(port, TimeProvider.System, () => closed.Add(name));
}
