namespace Vorn.Tiel.FX;

using System;
using Vorn.Tiel.Effects;

/// <summary>What the interface says to a tap. A click, a message and a window that goes may come of one tap, and only the weightiest is heard.</summary>
internal sealed class TapAnswers
{
    /// <summary>The weightiest last.</summary>
    private static readonly string[] Weights = ["tap", "tab", "notice", "close", "open", "back", "refuse"];

    /// <summary>For so long, something lighter only repeats what was heard.</summary>
    private const double SecondsOfEcho = 0.1;

    private (int Weight, FXExtraInfo Side) next = (-1, default);
    private (int Weight, double Time) last = (-1, default);

    /// <returns>Whether the sound is such an answer. It is heard with the next step, or not at all.</returns>
    public bool Take(string id, FXExtraInfo side)
    {
        var weight = Array.IndexOf(Weights, id);
        if (weight > next.Weight)
            next = (weight, side);
        return weight >= 0;
    }

    /// <summary>Once a frame.</summary>
    /// <param name="now">In seconds.</param>
    /// <param name="play">Lets a sound be heard.</param>
    public void Step(double now, Action<string, FXExtraInfo> play)
    {
        var (weight, side) = next;
        next = (-1, default);
        if (weight < 0 || weight < last.Weight && now - last.Time < SecondsOfEcho)
            return;

        last = (weight, now);
        play(Weights[weight], side);
    }
}
