namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>
/// Lets a blind hand loose on the main screen. Watches the log, and whether the game goes on: the way to the battles is open, and so do windows.
/// </summary>
internal sealed class InputTrial(Stage stage, Action runFrame) : MainScreenTrial(stage, runFrame)
{
    /// <summary>A fault is found soon after what has caused it.</summary>
    private const int InputsBetweenChecks = 50;

    /// <summary>So often in a row nothing may be under way before a player leaves.</summary>
    private const int QuietLooks = 4;

    private RandomHand? blind;
    private int quietLooks;

    protected override string Trail => blind?.Trail ?? "";

    /// <summary>Plays so many inputs as each of the players, and tells of it.</summary>
    /// <returns>Whether all went well.</returns>
    public bool PlayAll(int inputs, int seed) => PlayAll(TrialAccount.All, player => Play(player, inputs, seed));

    /// <returns>What went wrong.</returns>
    public IReadOnlyList<string> Play(TrialAccount player, int inputs, int seed)
    {
        blind = null;
        if (!Become(player))
            return Faults;

        blind = new RandomHand(Stage, Hand, seed);
        for (var i = 1; i <= inputs; i++)
        {
            Run(blind.Act());
            if (!IsHome && !WaitFor("the way home", () => IsHome, GoHome))
                return Faults;
            if (i % InputsBetweenChecks == 0 && !GoesOn())
                return Faults;
        }

        WaitFor("the end of what was begun", IsQuiet, GoHome); // it may still fail, and belongs to this player
        return Faults;
    }

    private bool IsQuiet()
    {
        quietLooks = IsHome && !HttpManager.Instance.IsBusy ? quietLooks + 1 : 0;
        return quietLooks >= QuietLooks;
    }

    /// <summary>The back key and the bar below lead to the battles from everywhere, and windows open there.</summary>
    private bool GoesOn() =>
        WaitFor("the way to the battles", () => CanTap("playPvPButton"), TurnToBattles)
        && WaitFor("the menu", () => CanTap("optionButton"), () => Try("menuButton"))
        && WaitFor("the options", () => CanTap("account"), () => Try("optionButton"))
        && WaitFor("the way back", () => CanTap("playPvPButton"), TurnToBattles);

    /// <summary>Something that was begun before may have led away meanwhile.</summary>
    private void Try(string name)
    {
        if (!Hand.TryTap(part => part.Object.Name == name))
            TurnToBattles();
    }
}
