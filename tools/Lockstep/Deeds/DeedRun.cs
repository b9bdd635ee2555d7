namespace Vorn.Tiel.Host.Deeds;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>One battle in which a deed is done, on a host alone.</summary>
public sealed class DeedRun
{
    private readonly Deed deed;
    private readonly Host host;

    /// <param name="deed">What is done.</param>
    /// <param name="trial">The state of the card.</param>
    /// <param name="seed">Of the battle's chance.</param>
    public DeedRun(Deed deed, Trial trial, int seed)
    {
        (this.deed, Trial) = (deed, trial);
        host = new Host(CreatePlan(deed, trial, seed).CreateState(), isAlone: true);
        host.GetGameRule().ProcessWave = false;
        host.OnError += (_, e) => Refusals.Add(e.Message);
        Own = new DeedSide(host.GetGameData().GetPlayer(1)!);
        Rival = new DeedSide(host.GetGameData().GetPlayer(2)!);
    }

    public Trial Trial { get; }
    public Deed Deed => deed;

    /// <summary>What the battle didn't do for the deed, and why.</summary>
    public List<string> Refusals { get; } = [];
    public DeedSide Own { get; }
    public DeedSide Rival { get; }

    /// <summary>Ticks since the last thing was done.</summary>
    public int Time { get; private set; }

    /// <summary>Both players bring the same; only the player's card has runes.</summary>
    public static BattlePlan CreatePlan(Deed deed, Trial trial, int seed) =>
        new()
        {
            Mode = trial.Mode,
            Seed = seed,
            Cards = deed.Cards,
            Tower = deed.Tower,
            OpTower = deed.Tower,
            Level = trial.Level,
            OpLevel = trial.Level + deed.RivalLevels,
            CardRunes = (deed.CardId, trial.Runes, trial.SpecialRune),
        };

    /// <param name="look">Called after every step, from the moment on when all stands there.</param>
    /// <param name="isEnough">Whether the rest needn't be played.</param>
    public void Play(Action look, Func<bool>? isEnough = null)
    {
        foreach (var _ in Play(host, deed, Trial.Star, () => host.Process(host.LastLogicTick + GameData.StepTick)))
        {
            var time = host.LastLogicTick - Deed.Begin - Deed.Settled;
            if (time < 0)
                continue;

            if (time == 0)
            {
                Own.Begin();
                Rival.Begin();
            }

            Time = time + Deed.Settled - deed.Done;
            Own.Step();
            Rival.Step();
            look();
            if (isEnough?.Invoke() == true)
                return;
        }
    }

    /// <summary>Asks for all that the deed says, while the battle goes on. Returns after every step.</summary>
    public static IEnumerable<int> Play(Host host, Deed deed, int star, Action step)
    {
        var requests = new Queue<(int Tick, int User, Google.Protobuf.IMessage Message)>(deed.GetRequests(star, 1, 2));
        while (host.Result == null && host.LastLogicTick < Deed.Begin + deed.Length)
        {
            while (requests.TryPeek(out var next) && Deed.Begin + next.Tick <= host.LastLogicTick)
            {
                requests.Dequeue();
                Deed.Aim(next.Message, cell => host.GetGameData().GetPlayer(next.User)!.World.Board.GetCells(cell)!.Usn);
                host.PushRequest(
                    new RequestMessage(next.User, host.LastLogicTick, 0, SyncDataUtils.TypeToEnum(next.Message), next.Message)
                );
            }

            step();
            yield return host.LastLogicTick;
        }
    }
}

/// <summary>
/// In which state a card is tried: its level, the stars of its units, the level of its special rune, where, and the level of its other runes.
/// A rune of level 0 isn't there.
/// </summary>
public readonly record struct Trial(int Level, int Star, int SpecialRune = 0, GameMode Mode = GameMode.pvp_random, int Runes = 0);
