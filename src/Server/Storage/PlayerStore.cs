namespace Vorn.Tiel.Server;

using System;
using System.Globalization;
using System.IO;
using Vorn.CommonData.Json;

/// <summary>All players.</summary>
/// <param name="areBeginners">Whether new players begin with the lessons; otherwise those lie behind them.</param>
/// <param name="random">What chance decides for them.</param>
internal sealed class PlayerStore(DataFolder data, bool areBeginners, Random random) : Store<Player>(data, "players")
{
    private readonly JsonData startRecords = VornJsonMapper.ToObject(
        File.ReadAllText(Path.Join(AppContext.BaseDirectory, "content", "server", "start-records.json"))
    )!;

    /// <summary>Makes a player who has what everybody begins with.</summary>
    public Player Create()
    {
        var player = Add(id => new Player(id, RecordPlace.Copy(startRecords)!) { Random = random });
        player.User.UserIdObservable = player.Id;
        player.User.UserPublicId = player.Id.ToString("X8", CultureInfo.InvariantCulture);
        player.User.Nick = $"Tiel{player.Id}"; // a name in every language, until they choose one
        if (areBeginners)
            player.Lessons.Clear();
        return player;
    }

    protected override Player Read(JsonData file) => new(file) { Random = random };
}
