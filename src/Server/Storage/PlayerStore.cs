namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Rules;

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
        var player = Add(Begin);
        if (areBeginners)
            player.Lessons.Clear();
        if (Find(1) is { } first && first != player)
            player.Notes.CrownRecords = [.. first.KnownCrownRecords];
        return player;
    }

    /// <summary>Those who had crowns in a season, the best first.</summary>
    public IEnumerable<Player> GetBest(int season) =>
        All.Where(player => !player.IsGone && player.Seasons[season].Crown > 0).OrderByDescending(player => player.Seasons[season].Crown);

    /// <summary>Whoever has lost everything is there again, though they have to begin anew: others know them.</summary>
    protected override (Player? One, FileState State) Read(int id, JsonData? file)
    {
        if (file?.GetValue("records") is not { IsObject: true } records)
            return (Begin(id), FileState.Lost);

        var player = Player.Read(id, file, random);
        var isSound = player.Mend() && file.GetValue("notes") is { IsObject: true };
        var isComplete = Complete(records, Begin(id).ToJson()["records"]!);
        return (
            player,
            !isSound ? FileState.Damaged
            : isComplete ? FileState.Whole
            : FileState.Incomplete
        );
    }

    protected override void Note(Player saved, FileState left) =>
        saved.Notes.Damage = left switch
        {
            FileState.Lost => ApiCode.ProgressLost,
            FileState.Damaged => ApiCode.ProgressDamaged,
            _ => ApiCode.ProgressRestored,
        };

    /// <summary>Adds what everybody has from the start and these records lack. Nobody needs every card, deck or season.</summary>
    /// <returns>Whether nothing was missing.</returns>
    private static bool Complete(JsonData records, JsonData start)
    {
        var isComplete = true;
        foreach (var (name, value) in start.Members)
            if (records.TryGetMember(name, out var held))
                isComplete &= value is not { IsObject: true } || held is not { IsObject: true } || Complete(held, value);
            else if (!name.StartsWith("p|", StringComparison.Ordinal))
                (records[name], isComplete) = (value, false);
        return isComplete;
    }

    private Player Begin(int id)
    {
        var player = new Player(id, RecordPlace.Copy(startRecords)!) { Random = random };
        player.User.UserIdObservable = id;
        player.User.UserPublicId = id.ToString("X8", CultureInfo.InvariantCulture);
        player.User.Nick = NickNameRules.GetFirst(id);
        return player;
    }
}
