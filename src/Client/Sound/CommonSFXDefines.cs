namespace Vorn.Tiel.FX;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;

/// <summary>The sounds of what the game does, by ids such as "tap" or "reward". The table content/sounds/actions.txt says what is heard.</summary>
public sealed class CommonSFXDefines
{
    private static readonly Lazy<CommonSFXDefines> Loaded = new(() =>
        new CommonSFXDefines(Path.Join(AppContext.BaseDirectory, "content", "sounds", "actions.txt"))
    );

    private readonly Dictionary<string, AssetReference?> sounds = [];

    /// <summary>Reads lines of an id and the name of a sound. What can't be read is logged and left out.</summary>
    public CommonSFXDefines(string path)
    {
        try
        {
            var number = 0;
            foreach (var line in File.ReadLines(path))
            {
                number++;
                var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
                if (words.Length > 0 && (words.Length != 2 || !sounds.TryAdd(words[0], new AssetReference(words[1]))))
                    Log.Error($"{Path.GetFileName(path)}:{number}: expected a new id and the name of its sound, found \"{line}\"");
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The game's actions have no sounds: {e.Message}");
        }
    }

    public static CommonSFXDefines Instance => Loaded.Value;

    /// <summary>What the table names, in its order.</summary>
    public IReadOnlyList<string> SoundNames => [.. sounds.Values.OfType<AssetReference>().Select(sound => sound.Key).Distinct()];

    /// <summary>Plays the sound of an id. Of what the interface says at once, only one thing is heard.</summary>
    public static void Play(string id, FXExtraInfo extraInfo = FXExtraInfo.None)
    {
        if (SoundSystem.Instance?.Answers.Take(id, extraInfo) != true)
            PlayNow(id, extraInfo);
    }

    internal static void PlayNow(string id, FXExtraInfo extraInfo) => SoundSystem.PlaySFX(Instance.FindSFX(id), extraInfo);

    /// <summary>The sound of an id, or none. An id without a sound is logged once.</summary>
    public AssetReference? FindSFX(string id)
    {
        if (!sounds.TryGetValue(id, out var sound))
        {
            sounds.Add(id, null);
            Log.Warning($"There is no sound \"{id}\" in actions.txt.");
        }

        return sound;
    }
}
