namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using Vorn.CommonData;
using Vorn.CommonData.Json;

/// <summary>All players, each in a file of their own. A file holds a player whole or as they were before the last change.</summary>
public sealed class PlayerStore
{
    private readonly string folder;
    private readonly Dictionary<int, Player> players = [];
    private readonly JsonData startRecords;
    private int lastId;

    public PlayerStore(string folder)
    {
        this.folder = Directory.CreateDirectory(Path.Join(folder, "players")).FullName;
        lastId = Directory.EnumerateFiles(this.folder, "*.json").Select(GetId).DefaultIfEmpty(0).Max();
        var start = File.ReadAllText(Path.Join(AppContext.BaseDirectory, "content", "server", "start-records.json"));
        startRecords = VornJsonMapper.ToObject(start)!;
    }

    /// <summary>Makes a player who has what everybody begins with.</summary>
    public Player Create()
    {
        var id = ++lastId;
        var player = new Player(id, Records.Copy(startRecords)!);
        player.Records["user.id_user"] = id;
        player.Records.Set("user.id_user_public", id.ToString("X8", CultureInfo.InvariantCulture));
        player.Records.Set("user.nick", $"Player{id}");
        players.Add(id, player);
        return player;
    }

    /// <summary>None for an id that nobody has.</summary>
    /// <exception cref="InvalidDataException">The player's file is damaged.</exception>
    public Player? Find(int id)
    {
        if (players.TryGetValue(id, out var player))
            return player;
        if (id < 1 || StoredFile.ReadText(GetPath(id)) is not { } file)
            return null;

        return players[id] = new Player(VornJsonMapper.ToObject(file) ?? throw new InvalidDataException($"{GetPath(id)} is empty"));
    }

    /// <summary>Writes down who changed. What can't be written hasn't happened: it is forgotten.</summary>
    /// <exception cref="IOException">The disk is full, or the like.</exception>
    public void Save()
    {
        foreach (var player in players.Values.Where(player => player.IsChanged).ToArray())
        {
            StoredFile.Write(GetPath(player.Id), player.ToJson().ToJson());
            player.IsChanged = false;
        }
    }

    /// <summary>Forgets what was changed and not written.</summary>
    public void Restore()
    {
        foreach (var player in players.Values.Where(player => player.IsChanged).ToArray())
            players.Remove(player.Id);
    }

    private static int GetId(string path) =>
        int.TryParse(Path.GetFileNameWithoutExtension(path), NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : 0;

    private string GetPath(int id) => Path.Join(folder, string.Create(CultureInfo.InvariantCulture, $"{id}.json"));
}
