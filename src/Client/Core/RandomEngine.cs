namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

/// <summary>Chance outside battles: tips, puzzles, effects. Battles have a generator of their own, which travels with their state.</summary>
public sealed class RandomEngine
{
    private Random randomInstance;

    public RandomEngine() => randomInstance = new Random();

    public RandomEngine(int seed) => randomInstance = new Random(seed);

    public void SetSeed(int seed) => randomInstance = new Random(seed);

    /// <summary>A whole number, both ends included.</summary>
    public int Range(int min, int max) => randomInstance.Next(min, max < int.MaxValue ? max + 1 : max);

    public float Range(float min, float max) => min + (max - min) * (float)randomInstance.NextDouble();

    public float Range(Vector2 range) => Range(range.X, range.Y);

    public int Range((int Min, int Max) range) => Range(range.Min, range.Max);

    /// <summary>True with this probability.</summary>
    public bool Bool(float rate) => randomInstance.NextDouble() < rate;

    /// <summary>Values spread evenly over a range, each moved by up to a part of the distance to its neighbour.</summary>
    public IEnumerable<float> GetSpreadValue(float min, float max, int count, float offsetRange = 0.25f)
    {
        var width = (max - min) / count;
        var offset = offsetRange * width;
        for (var i = 0; i < count; i++)
            yield return min + (0.5f * width + width * i) + (2 * offset * (float)randomInstance.NextDouble() - offset);
    }

    /// <summary>Splits an amount into at most so many parts of about the same size.</summary>
    public IEnumerable<int> GetSplitValue(int value, int splitCount, float unitDiffRate = 0.3f)
    {
        if (value < 1)
            yield break;

        var unitCount = splitCount < 1 ? value : Math.Max(1, value / splitCount);
        var leftCount = value;
        for (var i = 1; i < splitCount; i++)
        {
            var difference = unitDiffRate * 2 * (float)randomInstance.NextDouble() - unitDiffRate;
            var part = unitCount + (int)(difference * unitCount);
            if (part >= leftCount)
                break;

            leftCount -= part;
            yield return part;
        }

        yield return leftCount;
    }

    /// <summary>One element, or the empty value of no elements.</summary>
    public T? GetRandomElement<T>(IEnumerable<T> sequence) =>
        sequence.Count() is var count and > 0 ? sequence.ElementAt(randomInstance.Next(0, count)) : default;

    /// <summary>Up to so many different elements in random order.</summary>
    public IEnumerable<T> GetRandomElements<T>(IEnumerable<T> sequence, int selectCount) => GetShuffleElements(sequence).Take(selectCount);

    /// <summary>All elements in random order, a new one each time it is walked.</summary>
    public IEnumerable<T> GetShuffleElements<T>(IEnumerable<T> sequence) => sequence.OrderBy(_ => randomInstance.Next());

    /// <summary>One element; those with more weight come more often, those without never.</summary>
    public T? GetWeightRandomElement<T>(IEnumerable<T>? sequence, Func<T, float>? weight)
    {
        if (sequence is null || weight is null)
            return default;

        var candidates = sequence.Where(element => weight(element) > 0).ToList();
        if (candidates.Count == 0)
            return default;

        var pick = randomInstance.NextDouble() * candidates.Sum(weight);
        foreach (var element in candidates)
        {
            if (pick <= weight(element))
                return element;

            pick -= weight(element);
        }

        return default;
    }

    /// <summary>A point of the level disc around a centre, all places equally likely.</summary>
    public Vector3 GetPositionInCircle(Vector3 center, float radius)
    {
        var angle = (float)randomInstance.NextDouble() * MathF.Tau;
        var distance = (float)randomInstance.NextDouble() + (float)randomInstance.NextDouble();
        if (distance > 1)
            distance = 2 - distance;
        return center + new Vector3(distance * MathF.Cos(angle), 0, distance * MathF.Sin(angle)) * radius;
    }

    public Quaternion GetRandomRotation(Vector3 up) =>
        Quaternion.CreateFromAxisAngle(Vector3.Normalize(up), (float)randomInstance.NextDouble() * MathF.Tau);
}
