namespace Vorn.Tiel.HostRender.View;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>Sends one boss down the player's road, over and over, past units that can hurt him: to look at his arrival, his skills and his fall.</summary>
internal sealed class BossBattle : Component, IFrameStep
{
    private const int Wave = 40;
    private const int Units = 10;
    private const int Escort = 1001;
    private const float ArrivalSeconds = 2;

    /// <summary>The tick by which the players were introduced.</summary>
    private const int AfterClips = 4500;

    private int summoned;
    private double next;

    [Inject]
    private HRMain main = null!;

    [Inject]
    private ICheat cheat = null!;

    public int MobId { get; init; }

    public void OnFrame()
    {
        if (main.HostState.CurrentValue != GameState.Playing || main.TickValue.CurrentValue < 1000)
            return;

        if (summoned < Units)
        {
            foreach (var player in main.players)
            {
                player.UpdateAI = false;
                var cardId = player.DeckEntity.GetCardSlotByIndex(summoned % 5).CardId;
                cheat.CheatSummonCard(player.UserId, (summoned * 4) % BoardData.CellCount, cardId, 1 + summoned % 4, false);
            }

            summoned++;
            return;
        }

        if (main.GetBoss(FactionType.Ally) != null || Stage.Time.Now < next || main.TickValue.CurrentValue < AfterClips)
            return;

        next = Stage.Time.Now + 2 * ArrivalSeconds;
        var userId = main.GetUserId(FactionType.Ally);
        for (var i = 0; i < 3; i++)
            cheat.CheatSummonMob(userId, Escort, 0.5f + i * 0.3f, MobCreateType.Cheat, Wave);
        cheat.CheatSummonMob(userId, MobId, ArrivalSeconds, MobCreateType.Boss, Wave);
    }
}
