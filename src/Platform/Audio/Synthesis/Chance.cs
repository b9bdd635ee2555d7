namespace Vorn.Tiel.Platform.Audio.Synthesis;

/// <summary>Noise, and the small accidents of playing. Equal names give equal sounds, run after run.</summary>
internal sealed class Chance
{
    private uint state;

    public Chance(string name, int take)
    {
        state = 2166136261;
        foreach (var c in name)
            state = (state ^ c) * 16777619;
        state = (state ^ (uint)(take * 7919 + 1)) * 16777619 | 1;
        for (var i = 0; i < 4; i++)
            Next();
    }

    /// <summary>Evenly spread from -1 to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state * (1f / int.MaxValue);
    }
}
