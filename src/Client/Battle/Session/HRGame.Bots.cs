namespace Vorn.Tiel.HostRender.System;

using Vorn.Tiel.Host.AI;

/// <summary>Players whom this client plays. Battles with the same seed bring the same ones.</summary>
public sealed partial class HRGame
{
    /// <param name="aiName">None for the one that the battle names.</param>
    /// <param name="aiTick">Ticks to wait when there was nothing to do.</param>
    /// <param name="aiActionTick">Ticks to wait after a deed.</param>
    public Bot CreateBot(int userId, string? aiName, int aiTick, int aiActionTick) =>
        new(client!.Client, userId, aiName, aiTick, aiActionTick, GameData?.RandomSeed ?? 0);

    public Bot CreateBot(int userId) => CreateBot(userId, null, Bot.DefaultAiTick, Bot.DefaultAiActionTick);
}
