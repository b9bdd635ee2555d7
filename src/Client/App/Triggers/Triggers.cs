namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>
/// What developers do to a running game by a few words, in a script ("do CrownSet 1200") or in the line that --watch shows: what the scene
/// offers, what <see cref="HRMain"/> can change in a battle, and the requests with which a server lets players be changed.
/// </summary>
public static class Triggers
{
    private const string Request = "Request";
    private const string Cheat = "Cheat";

    /// <summary>Lets the scene be changed by a word and what its parameters say.</summary>
    public static void Offer(this Context scene, string name, Delegate deed)
    {
        if (scene.TryResolve<Offers>() is not { } offers)
            scene.RegisterInstance(offers = new Offers());
        offers.All.Add(new Trigger(name, deed.Method.GetParameters(), values => deed.DynamicInvoke(values)));
    }

    /// <summary>What the scene offers that needs no further word.</summary>
    internal static IEnumerable<string> Offered =>
        Stage.Current.Contexts.Current?.TryResolve<Offers>()?.All.Where(static o => o.Parameters.Length == 0).Select(static o => o.Name)
        ?? [];

    /// <exception cref="FormatException">Says what could be done here, or what the words should be.</exception>
    public static void Run(string command)
    {
        var words = command.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Trigger[] here = [.. FindAll(Stage.Current.Contexts)];
        Trigger[] meant = [.. here.Where(trigger => trigger.Name.Equals(words.FirstOrDefault(), StringComparison.OrdinalIgnoreCase))];
        if (meant.Length == 0)
            throw new FormatException(
                $"Here one can do:{Environment.NewLine}{string.Join(Environment.NewLine, here.Select(t => $"  {t}").Order())}"
            );

        foreach (var trigger in meant)
            if (trigger.TryRun(words[1..]))
                return;

        throw new FormatException($"Expected: {string.Join(" or ", meant.Select(static t => $"{t}"))}.");
    }

    private static IEnumerable<Trigger> FindAll(Contexts contexts)
    {
        foreach (var offer in contexts.Current?.TryResolve<Offers>()?.All ?? [])
            yield return offer;

        if (contexts.Find("ingame")?.TryResolve<HRMain>() is { } battle)
            foreach (var method in typeof(HRMain).GetMethods().Where(static m => m.Name.StartsWith(Cheat, StringComparison.Ordinal)))
                yield return new Trigger(method.Name[Cheat.Length..], method.GetParameters(), values => method.Invoke(battle, values));

        if (HttpSessionValidator.SessionToken is { Length: > 0 })
            foreach (var type in typeof(IDeveloperRequest).Assembly.GetTypes())
                if (type.IsClass && type.IsAssignableTo(typeof(IDeveloperRequest)))
                    yield return Ask(type.GetConstructors()[0]);
    }

    /// <summary>Such a request changes whoever sends it, so nobody needs to say for whom it is.</summary>
    private static Trigger Ask(ConstructorInfo request)
    {
        var name = request.DeclaringType!.Name[Request.Length..];
        var parameters = request.GetParameters();
        var isForPlayer = parameters is [{ Name: "idUser" }, ..];
        return new Trigger(
            name.StartsWith(Cheat, StringComparison.Ordinal) ? name[Cheat.Length..] : name,
            isForPlayer ? parameters[1..] : parameters,
            values => ((HttpRequestForJsonData)request.Invoke(isForPlayer ? [0, .. values!] : values)).Request().FireAndForget()
        );
    }

    private sealed class Offers
    {
        public List<Trigger> All { get; } = [];
    }
}
