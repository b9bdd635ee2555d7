namespace Vorn.Tiel.Server;

using System;
using System.Globalization;
using System.IO;
using Vorn.CommonData.Json;

/// <summary>All players.</summary>
/// <param name="areBeginners">Whether new players begin with the lessons; otherwise those lie behind them.</param>
internal sealed class PlayerStore(DataFolder data, bool areBeginners) : Store<Player>(data, "players")
{
    private readonly JsonData startRecords = VornJsonMapper.ToObject(
        File.ReadAllText(Path.Join(AppContext.BaseDirectory, "content", "server", "start-records.json"))
    )!;

    /// <summary>Makes a player who has what everybody begins with.</summary>
    public Player Create()
    {
        var player = Add(id => new Player(id, Records.Copy(startRecords)!));
        player.Records["user.id_user"] = player.Id;
        player.Records.Set("user.id_user_public", player.Id.ToString("X8", CultureInfo.InvariantCulture));
        player.Records.Set("user.nick", $"Player{player.Id}");
        if (areBeginners)
            player.Records.Set("list_content", new JsonData { ["@load"] = new JsonData(JsonType.Array) });
        return player;
    }

    protected override Player Read(JsonData file) => new(file);
}
