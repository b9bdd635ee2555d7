namespace Vorn.Tiel.HostRender.View;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>Fills both boards and keeps the roads full: the most that a battle has to show, for measuring and for looking.</summary>
internal sealed class CrowdedBattle : Component, IFrameStep
{
    /// <summary>Mobs that hold out until the next ones come.</summary>
    private const int Wave = 60;
    private const int MobsPerRoad = 50;
    private const float SecondsBetweenMobs = 0.1f;
    private const int Projectiles = 100;
    private const float ProjectileSpeed = 3;
    private static readonly int[] Mobs = [1001, 1002, 1003, 1004, 2001, 3001];
    private static readonly int[] Shots = [2001, 2002, 2003, 2004, 2005, 2007, 2008];

    private int summoned;
    private int shot;
    private double nextMob;

    [Inject]
    private HRMain main = null!;

    [Inject]
    private ICheat cheat = null!;

    [Inject]
    private MobSystem mobSystem = null!;

    [Inject]
    private ProjectileFactory projectiles = null!;

    /// <summary>A card for most cells, with few mobs, so that one can look at it; 0 for those of both decks.</summary>
    public int CardId { get; init; }

    public void OnFrame()
    {
        if (main.HostState.CurrentValue != GameState.Playing || main.TickValue.CurrentValue < 1000)
            return;

        if (summoned < BoardData.CellCount)
        {
            foreach (var player in main.players)
            {
                // full boards of one card are there to be merged
                player.UpdateAI = CardId != 0 && summoned == BoardData.CellCount - 1;
                var cardId =
                    CardId != 0 && summoned % 4 != 3
                        ? CardId
                        : player.DeckEntity.GetCardSlotByIndex((summoned * 2 + summoned / 5) % 5).CardId;
                cheat.CheatSummonCard(player.UserId, summoned, cardId, 1 + summoned % UnitData.MaxStar, false);
            }

            if (++summoned == BoardData.CellCount)
                cheat.CheatPauseWave(CardId == 0);
        }

        if (CardId == 0)
            Shoot();
        if (Stage.Time.Now < nextMob || mobSystem.GetMobEntities.Count >= (CardId != 0 ? 2 : 2 * MobsPerRoad))
            return;

        nextMob = Stage.Time.Now + SecondsBetweenMobs;
        foreach (var player in main.players)
            cheat.CheatSummonMob(player.UserId, Mobs[Stage.Time.FrameCount % Mobs.Length], 0.5f, MobCreateType.Cheat, Wave);
    }

    /// <summary>Units shoot half as many as may be seen at once; the rest is for show.</summary>
    private void Shoot()
    {
        var mobs = mobSystem.GetMobEntities;
        for (var missing = Projectiles - projectiles.ProjCount; missing > 0 && mobs.Count > 0; missing--)
        {
            var projId = Shots[shot % Shots.Length];
            var target = mobs[shot * 7 % mobs.Count];
            var cell = main.FindCell(shot++ % BoardData.CellCount, target.Faction)!;
            var (from, to) = (cell.Position, target.Object.Transform.Position);
            projectiles.CreateProjectileWithSpeed(
                projId,
                $"proj_{projId}",
                from,
                to,
                ProjectileSpeed,
                target.Object,
                target.Object,
                target.Faction
            );
        }
    }
}
