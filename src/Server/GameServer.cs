namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;

/// <summary>
/// A whole game server for players on one machine: accounts, tables, what players own, the lobby and the battles. Only programs on this
/// machine reach it. Whatever it has answered is on the disk already, so it can be ended at any time.
/// </summary>
public sealed partial class GameServer : IDisposable
{
    private readonly ServerOptions options;
    private readonly WebServer web;
    private readonly Accounts accounts;
    private readonly DataFolder data;
    private readonly List<Action> afterwards = [];

    /// <summary>Battles that have ended while nothing could be written down.</summary>
    private readonly List<HostedBattle> uncounted = [];

    /// <summary>Players change each other, so one request at a time does.</summary>
    private readonly Lock gate = new();
    private int serialNumber;
    private bool hasEnded;
    private int skippedSeconds;

    /// <summary>Starts the server.</summary>
    public GameServer(ServerOptions options)
    {
        this.options = options;
        accounts = new Accounts(options.Folder, options.Time);
        data = new DataFolder(options.Folder);
        Content = new PublishedContent(options.Folder);
        Manners = new Manners(options.Time);
        Players = new PlayerStore(data, options.HasLessons, options.Random);
        Clans = new ClanStore(data);
        skippedSeconds = ReadNumber(SkippedFile, mayBeShort: true) ?? 0;
        Beginning = ReadBeginning(Path.Join(options.Folder, "beginning"));

        // Beyond what an earlier server may have said: clients tell answers apart by it.
        serialNumber = GetTime();
        Battles = new BattleServer(
            options.Folder,
            Content,
            Places,
            options.Time,
            (idUser, idBattle) => Players.Find(idUser)?.Battles.Contains(idBattle) == true,
            OnBattleEnd
        )
        {
            ObeysDevelopers = options.AllowsCheats,
        };
        Lobby = new LobbyServer(this, Battles, options);
        ClanBattles = new ClanBattles(this);
        Post = new PostOffice(this);
        Chat = new ChatServer(this);
        Residents = options.HasResidents ? new Residents(this, options.Time) : null;
        TellLosers();
        web = new WebServer(options.HeaderPrefix, Answer, Chat.Serve, Places);
        web.Start(options.Port);
    }

    /// <summary>The first address that a client needs; the others follow from it.</summary>
    public string Address => web.Address;

    public int Port => web.Port;

    /// <summary>The Monday on which this server's first season began, where the game's own days begin.</summary>
    internal int Beginning { get; }

    internal PlayerStore Players { get; }

    internal ClanStore Clans { get; }

    internal Manners Manners { get; }

    internal Places Places { get; } = new();

    internal Acquaintances Acquaintances { get; } = new();

    internal ClanBattles ClanBattles { get; }

    internal PostOffice Post { get; }

    internal ChatServer Chat { get; }

    internal Random Random => options.Random;

    /// <summary>None where only people play.</summary>
    internal Residents? Residents { get; }

    internal PublishedContent Content { get; }

    internal LobbyServer Lobby { get; }

    internal BattleServer Battles { get; }

    private string SkippedFile => Path.Join(options.Folder, "skipped");

    public void Dispose()
    {
        Residents?.Dispose();
        Chat.Dispose();
        web.Dispose();
        Lobby.Dispose();
        Battles.Dispose();
        lock (gate)
        {
            uncounted.RemoveAll(Count); // there may be room by now
            hasEnded = true;
            data.Close();
        }
    }

    /// <summary>Does something with players and writes down what changed, or leaves everything as it was.</summary>
    internal T Do<T>(Func<T> change)
    {
        lock (gate)
        {
            try
            {
                var result = change();
                Save();
                afterwards.ForEach(action => action());
                return result;
            }
            catch
            {
                Restore();
                throw;
            }
            finally
            {
                afterwards.Clear();
            }
        }
    }

    /// <inheritdoc cref="Do{T}"/>
    internal void Do(Action change) =>
        Do(() =>
        {
            change();
            return true;
        });

    /// <summary>Does something once all that is being done is written down: telling others of it.</summary>
    internal void Afterwards(Action action) => afterwards.Add(action);

    /// <summary>Changes a player's list, if they are in the chat: then they don't ask for it again.</summary>
    /// <param name="change">What happens with the entry, like "@insert".</param>
    internal void TellEntry(int idUser, string list, string change, RecordView entry)
    {
        var told = new JsonData { [list] = new JsonData { [change] = new JsonData { entry.ToJson() } } };
        Afterwards(() => Chat.TellPlayer(idUser, told));
    }

    /// <summary>Writes down what was done so far.</summary>
    internal void Save()
    {
        if (hasEnded)
        {
            Restore(); // the answer to a late request reaches nobody either
            return;
        }

        var files = new Dictionary<string, string>();
        Players.CollectChanges(files);
        Clans.CollectChanges(files);
        if (files.Count > 0)
            data.Write(files);
        Players.Confirm();
        Clans.Confirm();
    }

    /// <summary>Who proves to be whom by a token; none for an old one.</summary>
    internal Player? FindSession(string sessionToken) =>
        Players.Find(Player.GetId(sessionToken)) is { } player && player.IsSession(sessionToken) ? player : null;

    /// <summary>Whoever came to the lobby or the chat with a session that has ended doesn't stay there.</summary>
    internal void CloseLines(int idUser)
    {
        Acquaintances.Forget(idUser);
        Afterwards(() =>
        {
            Lobby.Close(idUser);
            Chat.Close(idUser);
        });
    }

    internal Player GetPlayer(int idUser) =>
        Players.Find(idUser) ?? throw new ArgumentException($"There is no player {idUser}.", nameof(idUser));

    /// <summary>Whether it is a computer player with a life of their own.</summary>
    internal bool LivesHere(int idUser) => Players.Find(idUser) is { } player && Residents.IsOne(player);

    /// <summary>What two players bring into a battle; a computer player comes in place of a second one who is missing.</summary>
    internal (BattlePlayer First, BattlePlayer Second) PrepareBattle(GameMode mode, int first, int? second)
    {
        var one = Prepare(first);
        var other = second is { } id ? Prepare(id) : Stand();
        return (ChallengeDecks.Level(one, mode, Content.Map), ChallengeDecks.Level(other, mode, Content.Map));

        // Who lives here lends the name, but plays with cards that are as far as the player's.
        BattlePlayer Stand()
        {
            var player = GetPlayer(first);
            var met = Opponents.FindMet(player, mode);
            var computer = Opponents.Create(one, mode, player.Notes.OpponentLevel, Content, Random, met);
            met = [.. met, .. Opponents.FindAhead(player, mode, ChallengeDecks.Level(computer, mode, Content.Map).Deck)];
            if (Residents?.FindOpponent(one.User.SeasonCrown, Random, met) is { } user)
                return computer with { User = user };

            computer.User.Nick = Opponents.FindName(Random, met);
            return computer;
        }

        BattlePlayer Prepare(int idUser)
        {
            var owner = GetPlayer(idUser);
            var player = owner.ToBattle(mode);
            return Residents.IsOne(owner)
                ? player with
                {
                    AiName = Opponents.GetAi(idUser),
                }
                : Boosters.Lend(player, owner.SeasonSpan, Content.Map, GetTime());
        }
    }

    internal int GetTime() => (int)options.Time.GetUtcNow().ToUnixTimeSeconds() + skippedSeconds;

    /// <summary>Goes on later, and stays ahead from now on: what the players have done must not lie in the future.</summary>
    internal void SkipTime(int seconds)
    {
        skippedSeconds += Math.Max(0, seconds);
        WriteNumber(SkippedFile, skippedSeconds);
    }

    private int ReadBeginning(string path)
    {
        if (ReadNumber(path) is { } known)
            return known;

        var zone = TimeSpan.FromSeconds(Content.Map.common.GetInt("global_timezone_offset_sec"));
        var today = options.Time.GetUtcNow().ToOffset(zone).Date;
        var monday = today.AddDays(-(((int)today.DayOfWeek + 6) % 7));
        var beginning = (int)new DateTimeOffset(monday, zone).ToUnixTimeSeconds();
        WriteNumber(path, beginning);
        return beginning;
    }

    /// <param name="path">The file.</param>
    /// <param name="mayBeShort">Earlier programs wrote this one without leading zeros. Half of one that has them begins with them, too.</param>
    private static int? ReadNumber(string path, bool mayBeShort = false) =>
        CopiedFile.Read(path, text => TryParse(text, mayBeShort, out _) ? text : null) is { } text
        && TryParse(text, mayBeShort, out var number)
            ? number
            : null;

    private static bool TryParse(string text, bool mayBeShort, out int number) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number)
        && (ToText(number) == text || mayBeShort && text[0] != '0');

    /// <summary>Always as long: half a number would be another one.</summary>
    private static string ToText(int number) => number.ToString("D10", CultureInfo.InvariantCulture);

    private static void WriteNumber(string path, int number) => CopiedFile.Write(path, ToText(number));

    /// <summary>Whether a battle has ended and couldn't be written down yet.</summary>
    internal bool IsUncounted(int idBattle) => uncounted.Exists(battle => battle.ServiceId == idBattle);

    private void OnBattleEnd(HostedBattle battle)
    {
        lock (gate)
        {
            uncounted.Add(battle);
            uncounted.RemoveAll(Count); // the oldest first, for players only hear of their last one
        }

        // Its players shall see its end all the same.
        Lobby.OnBattleEnd(battle);
    }

    /// <summary>Gives its players what a battle has brought.</summary>
    /// <returns>Not while it can't be written down.</returns>
    private bool Count(HostedBattle battle)
    {
        try
        {
            Do(() => new BattleResults(this, battle).Record());
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            CommonLogger.Log(LogLevel.Error, $"The battle {battle.ServiceId} doesn't count until it can be written down: {e.Message}");
            return false;
        }
        catch (Exception e)
        {
            CommonLogger.Log(LogLevel.Error, $"The battle {battle.ServiceId} doesn't count: {e}");
            return true;
        }
    }

    /// <summary>Whoever looks for a battle that is gone hears why, unless they have worse to hear.</summary>
    private void TellLosers()
    {
        if (Battles.Losers.Count > 0)
            Do(() =>
            {
                foreach (var notes in Battles.Losers.Select(Players.Find).OfType<Player>().Select(player => player.Notes))
                    if (notes.Damage == 0)
                        notes.Damage = ApiCode.BattleLost;
            });
    }

    private void Restore()
    {
        Players.Restore();
        Clans.Restore();
    }
}
