namespace Vorn.Tiel.Host.Utils;

using System;
using System.Runtime.CompilerServices;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>
/// The source of all chance in a battle. Host and clients draw the same numbers, because seed and number of draws travel
/// in the battle's records.
/// </summary>
public sealed class ManagedRandom
{
    private const int MarkCount = 8;

    private readonly SharedGameData? shared;
    private readonly (int Tick, int UseCount)[] marks = [];
    private int markPosition;
    private int randomSeed;
    private Generator random;
    private Generator synced;
    private int syncedUseCount;

    /// <param name="randomSeed">The sequence.</param>
    /// <param name="useCount">How many of its numbers are already used up.</param>
    /// <param name="shared">Set for generators that a client predicts with.</param>
    public ManagedRandom(int randomSeed, int useCount, SharedGameData? shared = null)
    {
        if (shared is { HostMode: false })
        {
            this.shared = shared;
            marks = new (int, int)[MarkCount];
            Array.Fill(marks, (int.MinValue, 0));
        }

        this.randomSeed = randomSeed;
        random = synced = new Generator(randomSeed);
        MoveTo(useCount);
    }

    public int UseCount { get; private set; }

    /// <summary>From 0 up to 2147483646.</summary>
    public int Next()
    {
        CountUse();
        return random.Sample();
    }

    /// <summary>From 0 up to below <paramref name="max"/>.</summary>
    public int Next(int max)
    {
        CountUse();
        return random.Next(max);
    }

    /// <summary>From <paramref name="min"/> up to below <paramref name="max"/>.</summary>
    public int Next(int min, int max)
    {
        CountUse();
        return random.Next(min, max);
    }

    /// <summary>Takes over a seed and a number of draws, replaying where needed.</summary>
    public void Sync(int newSeed, int useCount)
    {
        if (newSeed != randomSeed || useCount < UseCount)
        {
            if (useCount < UseCount)
                HostLogger.Log(LogLevel.Warning, "Random 사용 시점 재검토 필요");

            if (newSeed != randomSeed || useCount < syncedUseCount)
            {
                randomSeed = newSeed;
                synced = new Generator(newSeed);
                syncedUseCount = 0;
            }

            random = synced;
            UseCount = syncedUseCount;
        }

        MoveTo(useCount);
    }

    /// <summary>
    /// Takes over what the host had drawn at <paramref name="hostTick"/>. A client that is ahead keeps what it has drawn
    /// since: going back to the host's older count would repeat those draws.
    /// </summary>
    public void Sync(int newSeed, int useCount, int hostTick)
    {
        var drawnSince = newSeed == randomSeed ? UseCount - UseCountAt(hostTick) : 0;
        Sync(newSeed, useCount + drawnSince);
    }

    private void CountUse()
    {
        if (shared != null && shared.Tick != marks[markPosition].Tick)
        {
            markPosition = (markPosition + 1) % MarkCount;
            marks[markPosition] = (shared.Tick, UseCount);
        }

        UseCount++;
    }

    private int UseCountAt(int tick)
    {
        var useCount = UseCount;
        for (var i = 0; i < marks.Length; i++)
        {
            var mark = marks[(markPosition - i + MarkCount) % MarkCount];
            if (mark.Tick <= tick)
                break;

            useCount = mark.UseCount;
        }

        return useCount;
    }

    private void MoveTo(int useCount)
    {
        for (; UseCount < useCount; UseCount++)
            random.Sample();

        synced = random;
        syncedUseCount = UseCount;
    }

    /// <summary>Knuth's subtractive generator as Numerical Recipes gives it. A value, so a copy is a state to return to.</summary>
    public struct Generator
    {
        private const int Big = int.MaxValue;
        private const int SeedBase = 161803398;

        private State state;
        private int next;
        private int nextPartner;

        public Generator(int seed)
        {
            unchecked
            {
                var subtraction = seed == int.MinValue ? int.MaxValue : Math.Abs(seed);
                var last = SeedBase - subtraction;
                state[55] = last;
                var value = 1;
                for (int i = 1, position = 21; i < 55; i++, position = position < 34 ? position + 21 : position - 34)
                {
                    state[position] = value;
                    value = last - value;
                    if (value < 0)
                        value += Big;
                    last = state[position];
                }

                for (var round = 0; round < 4; round++)
                {
                    for (var i = 1; i < 56; i++)
                    {
                        var mixed = state[i] - state[i < 25 ? i + 31 : i - 24];
                        state[i] = mixed < 0 ? mixed + Big : mixed;
                    }
                }
            }

            next = 0;
            nextPartner = 21;
        }

        public int Sample()
        {
            next = next == 55 ? 1 : next + 1;
            nextPartner = nextPartner == 55 ? 1 : nextPartner + 1;
            var value = unchecked(state[next] - state[nextPartner]);
            if (value == Big)
                value--;
            if (value < 0)
                value += Big;
            state[next] = value;
            return value;
        }

        public int Next(int max)
        {
            ArgumentOutOfRangeException.ThrowIfNegative(max);
            return (int)(SampleDouble() * max);
        }

        public int Next(int min, int max)
        {
            ArgumentOutOfRangeException.ThrowIfGreaterThan(min, max);
            var range = (long)max - min;
            if (range <= int.MaxValue)
                return (int)(SampleDouble() * range) + min;

            var sample = Sample();
            if (Sample() % 2 == 0)
                sample = -sample;
            return (int)((long)((sample + (int.MaxValue - 1.0)) / (2.0 * int.MaxValue - 1.0) * range) + min);
        }

        private double SampleDouble() => Sample() * (1.0 / Big);

        [InlineArray(56)]
        private struct State
        {
            private int first;
        }
    }
}
