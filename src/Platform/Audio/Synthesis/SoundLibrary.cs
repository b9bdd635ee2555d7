namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform.Audio.Synthesis.Scores;

/// <summary>
/// All effects and tunes by name. Texts say how they sound: each is made in the background when it is first wanted, and kept as long as
/// there is room.
/// </summary>
/// <param name="folder">Holds instruments.txt, effects.txt and, in "music", a score for each tune.</param>
public sealed class SoundLibrary(string folder)
{
    /// <summary>Twice what all of today's sounds take.</summary>
    private const long Room = 128 << 20;

    /// <summary>No effect is as long.</summary>
    private const long Large = 4 << 20;

    /// <summary>A tune takes seconds, and no effect should wait for it.</summary>
    private static readonly Workshop Workshop = new("make sounds", 2);

    private readonly Lazy<Texts> texts = new(() => new Texts(folder));
    private readonly Kept<string, SoundSet> made = new(Room);
    private readonly Dictionary<string, Task<SoundSet?>> making = [];
    private readonly Lock access = new();
    private Lazy<SoundStorage>? storage;

    public IEnumerable<string> Names =>
        texts.Value.Effects.Names.Concat(
            Directory.EnumerateFiles(Path.Combine(folder, "music"), "*.txt").Select(path => Path.GetFileNameWithoutExtension(path))
        );

    /// <summary>Keeps finished sounds in a folder of their own, so that the next start need not make them again.</summary>
    public void KeepIn(string path) => storage = new Lazy<SoundStorage>(() => new SoundStorage(path, folder));

    /// <summary>The sound of this name, at once if it was made before. What is wrong with its text is logged once, and there is no sound.</summary>
    public Task<SoundSet?> GetAsync(string name)
    {
        lock (access)
        {
            if (made.TryGet(name, out var known))
                return Task.FromResult<SoundSet?>(known);
            if (!making.TryGetValue(name, out var task))
                making.Add(name, task = Workshop.Run(() => Make(name)));
            return task;
        }
    }

    /// <summary>Makes sounds ahead of their need, one after the other: they take one core, and no frame waits.</summary>
    public async Task Prepare(IEnumerable<string> names)
    {
        foreach (var name in names)
            await GetAsync(name).ConfigureAwait(false);
    }

    /// <summary>Makes the takes of an effect or the layers of a tune, on this thread.</summary>
    /// <exception cref="FormatException">There is a slip in its text; the message names file and line.</exception>
    public IReadOnlyList<Waveform> Render(string name)
    {
        if (texts.Value.Effects.Find(name) is { } effect)
            return [.. Enumerable.Range(0, effect.TakeCount).Select(effect.Render)];

        var score = Path.Combine(folder, "music", name + ".txt");
        return File.Exists(score)
            ? new Tune(score, texts.Value.Instruments).Render()
            : throw new FormatException($"There is no sound \"{name}\", neither in effects.txt nor as {name}.txt in \"music\".");
    }

    private SoundSet? Make(string name)
    {
        try
        {
            var set = storage?.Value.Read(name);
            if (set == null)
            {
                var waves = Render(name);
                Sound[] sounds = [.. waves.Select(static wave => wave.ToSound())];
                foreach (var wave in waves)
                    wave.Dispose();
                var effect = texts.Value.Effects.Find(name);
                set = new SoundSet(sounds, effect?.MostPlays ?? 1, effect?.Leads ?? false);
                if (storage?.Value.TryWrite(name, set) == true)
                    set = storage.Value.Read(name) ?? set; // tunes stay there

                // what a tune was made from takes many times its room
                if (sounds.Sum(static sound => (long)sound.ByteCount) > Large)
                    GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            }

            lock (access)
            {
                made.Add(name, set, set.Sounds.Sum(static sound => (long)sound.Memory));
                making.Remove(name);
            }

            return set;
        }
        catch (Exception e) when (e is FormatException or IOException)
        {
            Log.Error(e.Message);
            return null;
        }
    }

    /// <summary>What the texts say, opened when the first sound is wanted.</summary>
    private sealed class Texts
    {
        public Texts(string folder)
        {
            Instruments = new TextEntries<Instrument>(Path.Combine(folder, "instruments.txt"), Instrument.Read);
            Effects = new TextEntries<Effect>(Path.Combine(folder, "effects.txt"), ReadEffect);
        }

        public TextEntries<Instrument> Instruments { get; }

        public TextEntries<Effect> Effects { get; }

        private Effect ReadEffect(TextLine head, List<TextLine> lines) =>
            Effect.Read(head, lines, name => Effects.Find(name, below: head), Instruments);
    }
}

/// <summary>What is played under one name: the takes of an effect, one at a time, or the layers of a tune, together.</summary>
/// <param name="MostPlays">How many plays of it may be heard at once from one side.</param>
/// <param name="Leads">Whether music steps back for it.</param>
public sealed record SoundSet(IReadOnlyList<Sound> Sounds, int MostPlays, bool Leads);
