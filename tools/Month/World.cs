namespace Vorn.Tiel.Month;

using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Server;

/// <summary>
/// A server with one player. Requests go the usual way but for the line, and battles run by the usual rules as fast as they can. Everything
/// happens in one thread, so a seed tells all that comes.
/// </summary>
internal sealed class World : IDisposable
{
    private const string Ai = "AlphaD";

    /// <summary>Written much and kept by nobody.</summary>
    private readonly string folder = Path.Join(
        Directory.Exists("/dev/shm") ? "/dev/shm" : Path.GetTempPath(),
        $"tiel-month-{Guid.NewGuid():N}"
    );
    private readonly Random random;
    private readonly string token;
    private int serialNumber;
    private int lastBattle;

    public World(DateTimeOffset begin, int seed)
    {
        random = new Random(seed);
        Clock = new JumpingClock(begin);
        Server = new GameServer(
            new ServerOptions(Directory.CreateDirectory(folder).FullName)
            {
                Port = 20_000 + Environment.ProcessId % 20_000,
                Time = Clock,
                Random = random,
                HasResidents = true,
                HasLessons = true,
            }
        );
        var login = Ask("login", """{"id_platform":80,"id_platform_account":"guest who stays for a month"}""")["extra_data"]!;
        (Id, token) = (login.GetInt("id_user"), login["session_token"]!.GetString());
        Clock.Advance(60); // the neighbours move in
    }

    public JumpingClock Clock { get; }

    public GameServer Server { get; }

    public int Id { get; }

    public Player Me => Server.GetPlayer(Id);

    public TableMap Tables => Server.Content.Map;

    public int Now => Server.GetTime();

    /// <summary>What each thing that the player does has brought, and the seconds that it took.</summary>
    public Dictionary<string, Income> Incomes { get; } = [];

    /// <summary>Boxes that lay in rewards: these open at once.</summary>
    public int Boxes { get; private set; }

    /// <summary>Requests that were refused though the player had reason to expect something.</summary>
    public Dictionary<string, int> Refusals { get; } = [];

    public JsonData Ask(string path, string body = "{}")
    {
        var request = new WebServer.Request(path, VornJsonMapper.ToObject(body), token ?? "", ++serialNumber, 0);
        return VornJsonMapper.ToObject(Server.Answer(request)!.Text)!;
    }

    /// <param name="source">What the player calls it.</param>
    /// <returns>Whether it was granted.</returns>
    public bool Do(string source, string path, string body = "{}")
    {
        var before = Wealth.Count(Me, Tables);
        var answer = Ask(path, body);
        var code = answer.GetInt("code");
        Boxes +=
            answer["extra_data"]
                ?.GetValue("nklist_obtain")
                ?.Items.Count(item => Tables.box.GetValue(item!.GetInt("id_item"), false) is not null)
            ?? 0;
        Book(source, before);
        if (code != 0)
            Refusals[$"{path} {body}"] = Refusals.GetValueOrDefault($"{path} {body}") + 1;
        return code == 0;
    }

    /// <summary>Plays a whole battle, with a computer player at the controls. The clock goes on by as much.</summary>
    public Battle Play(GameMode mode, string source)
    {
        var before = Wealth.Count(Me, Tables);
        var (one, other) = Server.Do(() => Server.PrepareBattle(mode, Id, null));
        var battle = HostedBattle.Create(++lastBattle, mode, one, other, Clock, random);
        HostBattle.Play(
            battle.Host,
            id => id == Id ? Ai : other.AiName ?? Ai,
            random.Next(),
            prepare: (id, ai) => ai.SetPowerUpLimit(id == Id ? one.PowerUpLimit : other.PowerUpLimit)
        );
        var seconds = battle.Host.LastLogicTick / 1000;
        Clock.Advance(seconds);
        if (!Server.Do(() => new BattleResults(Server, battle).Record()))
            throw new InvalidOperationException($"A battle of {mode} has no end.");

        Book(source, before, seconds);
        return new Battle(
            lastBattle,
            mode,
            battle.Result!.WinnerIdUser == Id,
            seconds,
            battle.Result.Wave,
            one.Deck.Slots.Average(slot => slot.Lv),
            other.Deck.Slots.Average(slot => slot.Lv)
        );
    }

    public void Dispose()
    {
        Server.Dispose();
        Directory.Delete(folder, true);
    }

    private void Book(string source, Wealth before, int seconds = 0)
    {
        var change = Wealth.Count(Me, Tables) - before;
        var known = Incomes.GetValueOrDefault(source) ?? new Income(0, 0, Wealth.None, Wealth.None);
        Incomes[source] = new Income(
            known.Times + 1,
            known.Seconds + seconds,
            known.Gained + new Wealth([.. change.Counts.Select(count => Math.Max(0, count))]),
            known.Paid + new Wealth([.. change.Counts.Select(count => Math.Max(0, -count))])
        );
    }
}

internal sealed record Income(int Times, int Seconds, Wealth Gained, Wealth Paid)
{
    public static Income operator +(Income one, Income other) =>
        new(one.Times + other.Times, one.Seconds + other.Seconds, one.Gained + other.Gained, one.Paid + other.Paid);

    /// <summary>What a minute is worth, in gold.</summary>
    public double GetRate() => Gained.Worth * 60.0 / Seconds;
}

/// <param name="Level">Average level of the player's cards.</param>
/// <param name="OtherLevel">The same of the other's.</param>
internal sealed record Battle(int Id, GameMode Mode, bool HasWon, int Seconds, int Wave, double Level, double OtherLevel);
