namespace Vorn.Tiel.Host.AI;

using System;
using System.Security.Cryptography;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Network;

/// <summary>
/// Plays one side of a battle in place of a person. It sees the battle as a client does and asks the host like any player, so it
/// obeys the same rules.
/// </summary>
public sealed class Bot
{
    public const int DefaultAiTick = 2000;
    public const int DefaultAiActionTick = 800;

    /// <summary>Until then the board is empty enough to act as fast as a person who hurries.</summary>
    private const int BeginningTickMax = 10000;
    private const int BeginningAiActionTick = 100;
    private const int FirstAiTick = 3300;
    private const string DefaultAiName = "AlphaD";

    private readonly Action<HostPacket> send;
    private readonly GameData gameData;
    private readonly int aiTick;
    private readonly int aiActionTick;
    private readonly AbstractAi ai;

    /// <summary>Only for pauses between requests; the battle knows nothing of it.</summary>
    private readonly Random random;
    private int nextAiTick = FirstAiTick;

    /// <param name="client">Sends the requests. It has received the battle already.</param>
    /// <param name="idUser">Whom the bot plays.</param>
    /// <param name="aiName">Which AI; if empty, the one that the battle names for the player.</param>
    /// <param name="aiTick">Ticks to wait when there was nothing to do.</param>
    /// <param name="aiActionTick">Ticks to wait at least after a request.</param>
    /// <param name="randomSeed">0 for pauses that differ from battle to battle.</param>
    public Bot(Client client, int idUser, string? aiName, int aiTick, int aiActionTick, int randomSeed)
        : this(
            client.GetGameData() ?? throw new InvalidOperationException("The client has not received the battle yet."),
            client.SendPacket,
            idUser,
            aiName,
            aiTick,
            aiActionTick,
            randomSeed
        ) { }

    /// <summary>Plays without a client, on a model that somebody else steps.</summary>
    public Bot(GameData gameData, Action<HostPacket> send, int idUser, string? aiName, int aiTick, int aiActionTick, int randomSeed)
    {
        this.gameData = gameData;
        this.send = send;
        this.aiTick = aiTick;
        this.aiActionTick = aiActionTick;
        if (string.IsNullOrEmpty(aiName))
            aiName = gameData.GetPlayer(idUser)?.AiName;
        ai = AiFactory.Create(string.IsNullOrEmpty(aiName) ? DefaultAiName : aiName, gameData, idUser);
        random = new Random(randomSeed != 0 ? randomSeed : RandomNumberGenerator.GetInt32(int.MaxValue));
    }

    public AbstractAi GetAi() => ai;

    /// <summary>To be called in every frame or step; decides only when it is time.</summary>
    public void Update()
    {
        var tick = gameData.SharedData.Tick;
        if (nextAiTick >= tick)
            return;

        if (ai.GetRequest() is not { } packet)
        {
            nextAiTick = tick + aiTick;
            return;
        }

        send(packet);
        nextAiTick =
            tick < BeginningTickMax
                ? tick + BeginningAiActionTick + random.Next(0, BeginningAiActionTick)
                : tick + aiActionTick + random.Next(0, 500);
    }
}
