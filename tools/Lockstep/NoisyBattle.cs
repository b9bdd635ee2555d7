namespace Vorn.Tiel.Host.Lockstep;

using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;

/// <summary>
/// Battles in which everybody asks for nonsense all the time, also after the end. Whoever asks is refused and told so, and nobody
/// else notices.
/// </summary>
public static class NoisyBattle
{
    private const int Spectator = 1000;
    private const int StepsAfterEnd = 20;
    private const int MaxBattleSteps = 5000;

    /// <param name="plans">What the battles start from, side by side; each battle has a seed of its own.</param>
    /// <param name="steps">How many steps in all.</param>
    /// <param name="jobs">How many at a time.</param>
    /// <returns>What went wrong, and how often each code refused something.</returns>
    public static (IReadOnlyList<string> Faults, IReadOnlyDictionary<int, int> Refusals) Play(
        IReadOnlyList<BattlePlan> plans,
        int steps,
        int jobs = 1
    )
    {
        // With them, everybody may do anything.
        Host.AvailableCheat = false;
        var results = plans.AsParallel().WithDegreeOfParallelism(jobs).Select(plan => Play(plan, steps / plans.Count)).ToList();
        Host.AvailableCheat = true;
        var refusals = results.SelectMany(result => result.Refusals).GroupBy(refusal => refusal.Key, refusal => refusal.Value);
        return ([.. results.SelectMany(result => result.Faults)], refusals.ToDictionary(code => code.Key, code => code.Sum()));
    }

    private static (List<string> Faults, IReadOnlyDictionary<int, int> Refusals) Play(BattlePlan plan, int steps)
    {
        using var log = new BattleLog();
        var faults = new List<string>();
        for (var seed = plan.Seed; steps > 0 && faults.Count == 0; seed++)
            steps -= PlayOne(plan with { Seed = seed }, steps, faults);

        // Refusals are no faults here, whatever their level. A request that fails in any other way is one.
        faults.AddRange(log.Faults.Where(line => line.Contains("\nSystem.", StringComparison.Ordinal)));
        return (faults, log.Refusals);
    }

    private static int PlayOne(BattlePlan plan, int maxSteps, List<string> faults)
    {
        var battle = new LockstepBattle(plan.CreateState(), 0) { StepsPerComparison = 10 };
        battle.AddBots([LockstepBattle.RandomName], plan.Seed);
        battle.Join(Spectator);
        var host = battle.Host;
        var requests = new RandomRequests(plan.Seed);
        var errors = new Dictionary<int, int>();
        host.OnError += (idUser, e) =>
        {
            errors[idUser] = errors.GetValueOrDefault(idUser) + 1;
            if (e.Code == 0)
                faults.Add($"{host.LastLogicTick}: refused without a code: {e}");
        };

        var numbers = ListNumbers(host);
        int[] senders = [.. battle.Clients.Select(client => client.IdUser), -5, 0, 77];
        var steps = 0;
        for (var rest = StepsAfterEnd; rest > 0 && steps < Math.Min(maxSteps, MaxBattleSteps); steps++)
        {
            foreach (var client in battle.Clients)
            {
                for (var i = 0; i < 3; i++)
                    client.SendPacket(requests.Next(senders, numbers));
            }

            if (host.Result == null)
                battle.Play(host.LastLogicTick + GameData.StepTick);
            else
                battle.Rest();
            rest -= host.Result == null ? 0 : 1;
        }

        foreach (var (client, told) in battle.Clients.Zip(battle.RefusalsByClient))
        {
            if (told != errors.GetValueOrDefault(client.IdUser))
                faults.Add($"Client {client.IdUser} heard of {told} refusals, and had {errors.GetValueOrDefault(client.IdUser)}");
        }

        faults.AddRange(battle.Breaches.Select(breach => $"{plan.Mode} seed {plan.Seed} {breach}"));
        return steps;
    }

    private static List<int> ListNumbers(Host host)
    {
        var numbers = new List<int>();
        foreach (var player in host.GetGameData().GetPlayerEnumerable())
        {
            numbers.Add(player.IdUser);
            numbers.Add(player.World.Tower.IdTower);
            numbers.AddRange(player.GetSyncData().Deck.Slots.Values.Select(slot => slot.IdCard));
            foreach (var unit in player.World.Board.GetUnitEnumerable())
                numbers.Add(unit.Usn);
        }

        return numbers;
    }
}
