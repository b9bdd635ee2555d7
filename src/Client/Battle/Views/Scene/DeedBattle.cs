namespace Vorn.Tiel.HostRender.View;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>
/// Lets one card do what it does, over and over, with units of both decks around it: a unit's card is merged, a tower uses its skill.
/// </summary>
internal sealed class DeedBattle : Component, IFrameStep
{
    private const int Wave = 40;
    private const int Mob = 1001;
    private const int Star = 3;
    private const int PlentyOfMana = 1000;
    private const float SecondsBetweenMobs = 1.5f;
    private const float SecondsBetweenDeeds = 3;

    /// <summary>The unit that towers use their skill on, where they want one.</summary>
    private const int Picked = 12;

    /// <summary>The tick by which the players were introduced.</summary>
    private const int AfterClips = 4500;

    /// <summary>From which cell to which.</summary>
    private static readonly (int From, int To)[] Merges = [(6, 8), (9, 4), (10, 11), (14, 13), (1, 3), (5, 0)];

    private int summoned;
    private int merged;
    private bool isPaused;
    private double nextMob;
    private double nextDeed;

    [Inject]
    private HRMain main = null!;

    [Inject]
    private ICheat cheat = null!;

    [Inject]
    private IPlayerCommand command = null!;

    public int CardId { get; init; }

    private bool IsTower => TrialPlayers.IsTower(CardId);

    /// <summary>Some towers summon, and need room.</summary>
    private int UnitCount => IsTower ? Picked + 1 : BoardData.CellCount;

    public void OnFrame()
    {
        if (main.HostState.CurrentValue != GameState.Playing || main.TickValue.CurrentValue < 1000)
            return;

        if (summoned < UnitCount)
        {
            Summon(summoned++);
            return;
        }

        if (main.Wave.CurrentValue < 1 || main.TickValue.CurrentValue < AfterClips)
            return;

        if (!isPaused)
            cheat.CheatPauseWave(isPaused = true);

        if (Stage.Time.Now >= nextMob)
        {
            nextMob = Stage.Time.Now + SecondsBetweenMobs;
            foreach (var player in main.players)
                cheat.CheatSummonMob(player.UserId, Mob, 0.5f, MobCreateType.Cheat, Wave);
        }

        if (Stage.Time.Now < nextDeed)
            return;

        nextDeed = Stage.Time.Now + SecondsBetweenDeeds;
        if (IsTower)
            UseSkill();
        else if (merged < Merges.Length)
            command.RequestCardAction(Merges[merged].From, Merges[merged++].To);
    }

    /// <summary>Once it is ready; what it costs is a present.</summary>
    private void UseSkill()
    {
        cheat.CheatMana(main.GetUserId(FactionType.Ally), PlentyOfMana);
        if (main.FindCell(Picked, FactionType.Ally) is { } cell)
            main.GetTower(FactionType.Ally)?.RequestUseSkill(cell.Usn);
    }

    /// <summary>The middle column and the whole other board are the decks'.</summary>
    private void Summon(int cellIndex)
    {
        foreach (var player in main.players)
        {
            player.UpdateAI = false;
            bool isShown = !IsTower && player.Faction == FactionType.Ally && cellIndex % BoardData.MaxXCount != BoardData.MaxXCount / 2;
            int cardId = isShown ? CardId : player.DeckEntity.GetCardSlotByIndex(cellIndex % 5).CardId;
            cheat.CheatSummonCard(player.UserId, cellIndex, cardId, isShown ? Star : 1 + cellIndex % UnitData.MaxStar, false);
        }
    }
}
