namespace Vorn.Tiel.Host.Lockstep;

using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.AI;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>
/// Plays a battle with its host, service and clients in one thread, step by step, and watches that the clients follow the host.
/// </summary>
public sealed class LockstepBattle
{
    /// <summary>The name of a player who tries anything.</summary>
    public const string RandomName = "Random";

    /// <summary>The name of one who also cheats.</summary>
    public const string CheatName = "Cheat";

    private const int TraceLength = 6;

    private readonly SteppedTime time = new();
    private readonly SteppedService service;
    private readonly List<WatchedClient> clients = [];
    private readonly List<Action> bots = [];
    private readonly Queue<(int ProcessTick, RequestMessage Message)> repeated;
    private readonly DifferenceHash hash = new();
    private readonly Queue<(int Tick, ByteString Difference)> trace = new();
    private readonly StepChecks checks;
    private readonly Func<GameSyncData> getOutcome;
    private readonly int lead;

    /// <param name="state">What the battle starts from; it is copied.</param>
    /// <param name="lead">How many ticks the clients run ahead of the host.</param>
    /// <param name="repeat">A battle whose requests are made again at the same ticks.</param>
    public LockstepBattle(GameSyncData state, int lead, HostReplayData? repeat = null)
    {
        this.lead = lead;
        repeated = repeat?.CloneRequests() ?? new();
        Host = new Host(state.Clone());
        Diary = new HostReplayData(Host.InitData);
        Host.SetDiary(Diary);
        Host.OnEndGame += Diary.SetResult;
        getOutcome = WatchEnd(Host);
        checks = new StepChecks(Host, Breaches);
        service = new SteppedService(Host, time);
        foreach (var player in Host.GetGameData().GetPlayerEnumerable())
            Join(player.IdUser);

        clients[0].OnDifference += difference =>
        {
            Remember(difference);
            // Requests that came with the end are answered, but belong to no battle.
            if (Host.Result == null)
                hash.Add(difference);
        };
        service.Begin();
    }

    /// <summary>The host has stepped and answered.</summary>
    public event Action? OnStep;

    public Host Host { get; }

    /// <summary>All that was asked of the host, and how it ended.</summary>
    public HostReplayData Diary { get; }

    /// <summary>The whole state at the moment of the end, or as it is now.</summary>
    public GameSyncData Outcome => getOutcome();

    /// <summary>Steps from one comparison of the whole states to the next. Differences seldom go away by themselves.</summary>
    public int StepsPerComparison { get; init; } = 1;

    /// <summary>What the host said last before the first breach.</summary>
    public IEnumerable<string> Trace => trace.Select(said => $"{said.Tick}: {GameDiffData.Parser.ParseFrom(said.Difference)}");

    /// <summary>The players' ends, in the order of the players.</summary>
    public IReadOnlyList<Client> Clients => clients;

    /// <summary>How many requests were refused.</summary>
    public int Refusals => clients.Sum(client => client.Refusals);
    public IEnumerable<int> RefusalsByClient => clients.Select(client => client.Refusals);
    public int Requests => Diary.CloneRequests().Count;

    /// <summary>All that the host told its clients, as one number.</summary>
    public string Hash => hash.ToString();

    /// <summary>Where a client and the host disagree, or the host breaks its own rules; empty in a sound battle.</summary>
    public List<string> Breaches { get; } = [];

    /// <summary>Whether every client has reached the host's tick, and not more.</summary>
    public bool IsLevel => clients.TrueForAll(client => client.LastLogicTick == Host.LastLogicTick);

    /// <summary>Lets a client join; a user who is no player watches.</summary>
    public Client Join(int idUser)
    {
        var client = new WatchedClient(idUser, time);
        service.AddClient(client.CreateRemoteClientForLocalHost(), 0);
        client.Process(Host.LastLogicTick);
        clients.Add(client);
        return client;
    }

    /// <summary>Lets AIs play: one for both players, or one for each.</summary>
    public void AddBots(IReadOnlyList<string> names, int seed)
    {
        for (var i = 0; i < clients.Count && names.Count > 0; i++)
        {
            var client = clients[i];
            var name = names[i % names.Count];
            var botSeed = GetBotSeed(seed, i);
            bots.Add(
                name switch
                {
                    RandomName => new RandomPlayer(client, botSeed).Update,
                    CheatName => new CheatingPlayer(client, botSeed).Update,
                    _ => new Bot(client, client.IdUser, name, Bot.DefaultAiTick, Bot.DefaultAiActionTick, botSeed).Update,
                }
            );
        }
    }

    /// <summary>Never 0, which would let chance choose.</summary>
    internal static int GetBotSeed(int seed, int player) => Math.Max(1, seed) * 10 + player;

    /// <summary>Plays until the battle ends or reaches a tick.</summary>
    /// <param name="untilTick">Where to stop at the latest.</param>
    /// <param name="act">Called whenever host and clients are level; what it does with the clients reaches the host a step later.</param>
    public void Play(int untilTick, Action? act = null)
    {
        while (Host.Result == null && Host.LastLogicTick < untilTick)
        {
            if (IsLevel)
            {
                act?.Invoke();
                foreach (var client in clients)
                    client.Process(Host.LastLogicTick + lead);
            }

            foreach (var update in bots)
                update();

            time.Tick = Host.LastLogicTick + GameData.StepTick;
            while (repeated.TryPeek(out var next) && next.ProcessTick <= time.Tick)
                Host.PushRequest(repeated.Dequeue().Message);
            service.ProcessPass(time.Tick);
            checks.Check();
            OnStep?.Invoke();
            CompareClients();
        }
    }

    /// <summary>Lets the service answer after the end of the battle, when there are no steps.</summary>
    public void Rest()
    {
        service.ProcessPass(Host.LastLogicTick);
        foreach (var client in clients)
            client.Process(Host.LastLogicTick);
    }

    /// <summary>Runs the recorded requests on a second host, without service or clients.</summary>
    /// <returns>The hash of that battle, which should be this one's.</returns>
    public string Replay() => Replay(Diary, Host.LastLogicTick).Hash;

    /// <summary>Runs recorded requests on a host alone.</summary>
    public static (Host Host, string Hash, GameSyncData Outcome) Replay(HostReplayData diary, int untilTick)
    {
        var replayed = new Host(diary.GetInitData());
        var getOutcome = WatchEnd(replayed);
        var replayedHash = new DifferenceHash();
        replayed.SaveLocalDataToSyncData();
        replayed.Diff();
        var requests = diary.CloneRequests();
        while (replayed.Result == null && replayed.LastLogicTick < untilTick)
        {
            var tick = replayed.LastLogicTick + GameData.StepTick;
            while (requests.TryPeek(out var next) && next.ProcessTick <= tick)
                replayed.PushRequest(requests.Dequeue().Message);
            replayed.Process(tick);
            if (replayed.Result == null && replayed.Diff() is { } difference)
                replayedHash.Add(difference.ToByteString());
        }

        return (replayed, replayedHash.ToString(), getOutcome());
    }

    /// <summary>The whole state, with what only the model's objects know.</summary>
    public static GameSyncData Save(GameData model)
    {
        var record = model.GetSyncData().Clone();
        model.SaveLocalDataToSyncData(record);
        return record;
    }

    /// <summary>
    /// Mobs that a new wave takes away walk on for clients until the host has told them of the wave, and rest a little further on.
    /// </summary>
    private static void ForgetEnded(PlayerSyncData? host, PlayerSyncData? client)
    {
        if (host == null || client == null)
            return;

        foreach (var (serial, mob) in client.World.Road.Mobs.ToArray())
        {
            if (
                host.World.Road.Mobs.TryGetValue(serial, out var truth)
                && (truth.MobState == (int)MobState.Consumed || truth.ExpireTick > 0 && mob.ExpireTick > 0)
            )
                client.World.Road.Mobs[serial] = truth;
        }
    }

    private void Remember(ByteString difference)
    {
        if (Breaches.Count > 0)
            return;

        trace.Enqueue((Host.LastLogicTick, difference));
        if (trace.Count > TraceLength)
            trace.Dequeue();
    }

    private static Func<GameSyncData> WatchEnd(Host host)
    {
        GameSyncData? atEnd = null;
        host.OnEndGame += _ => atEnd = Save(host.GetGameData());
        return () => atEnd ?? Save(host.GetGameData());
    }

    private void CompareClients()
    {
        GameSyncData? hostState = null;
        foreach (var client in clients)
        {
            client.Process(time.Tick);
            if (client.LastLogicTick != time.Tick)
                continue;

            var model = client.GetGameData()!;
            if (SyncDataUtils.GetDiff(client.Told, model.GetSyncData()) is { } written)
                Breaches.Add($"{Host.LastLogicTick}: client {client.IdUser} wrote into its record: {written}");
            // The host may end a battle in the middle of a step; clients finish it.
            if (Host.Result != null || Host.LastLogicTick / (2 * GameData.StepTick) % StepsPerComparison != 0)
                continue;

            hostState ??= Save(Host.GetGameData());
            var clientState = Save(model);
            ForgetEnded(hostState.Player01, clientState.Player01);
            ForgetEnded(hostState.Player02, clientState.Player02);
            if (SyncDataUtils.GetDiff(hostState, clientState) is { } difference)
                Breaches.Add($"{Host.LastLogicTick}: client {client.IdUser} differs from the host: {difference}");
        }
    }

    /// <summary>Keeps beside its own record one that holds only what the host said.</summary>
    private sealed class WatchedClient : Client
    {
        public WatchedClient(int idUser, TimeProvider time)
            : base(idUser, time)
        {
            OnRecvPacket += Watch;
        }

        public event Action<ByteString>? OnDifference;

        public GameSyncData? Told { get; private set; }
        public int Refusals { get; private set; }

        private void Watch(HostPacket packet)
        {
            switch (packet.Type)
            {
                case HostMsgType.ExportGameData:
                    Told = GameSyncData.Parser.ParseFrom(packet.Data);
                    break;
                case HostMsgType.GameDiffData:
                    SyncDataUtils.MergeDiff(Told, GameDiffData.Parser.ParseFrom(packet.Data));
                    OnDifference?.Invoke(packet.Data);
                    break;
                case HostMsgType.EventError:
                    Refusals++;
                    break;
            }
        }
    }
}
