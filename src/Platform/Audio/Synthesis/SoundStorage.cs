namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Threading;
using Microsoft.Win32.SafeHandles;
using Vorn.CommonData;

/// <summary>
/// Finished sounds on the disk, for making them takes seconds. They lie in a folder named after the texts and the code that they were made
/// from: when either changes, all are made anew.
/// </summary>
internal sealed class SoundStorage
{
    private const int MostSounds = 64;

    /// <summary>In bytes. No effect is as long, and tunes are played from the disk.</summary>
    private const int Large = 4 << 20;

    private readonly string storage;
    private readonly string folder;
    private readonly Lock tidying = new();
    private bool isTidy;

    /// <param name="storage">Holds nothing else.</param>
    /// <param name="texts">The folder of the texts that sounds are made from.</param>
    public SoundStorage(string storage, string texts)
    {
        this.storage = storage;
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(typeof(SoundStorage).Module.ModuleVersionId.ToByteArray());
        foreach (var path in Directory.EnumerateFiles(texts, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(path)));
        folder = Path.Combine(storage, Convert.ToHexStringLower(hash.GetHashAndReset().AsSpan(0, 8)));
    }

    /// <summary>The sound as it was written, or none when it is missing or damaged. A tune stays where it is until it is played.</summary>
    public SoundSet? Read(string name)
    {
        var path = Path.Combine(folder, name);
        if (!File.Exists(path))
            return null;

        try
        {
            using var file = new BinaryReader(HeldFile.Await(() => File.OpenRead(path)));
            SafeFileHandle? left = null;
            var mostPlays = file.ReadInt32();
            var leads = file.ReadBoolean();
            var count = file.ReadInt32();
            if (count is < 1 or > MostSounds)
                return null;

            var sounds = new Sound[count];
            for (var i = 0; i < count; i++)
            {
                var (channels, rate, length) = (file.ReadInt32(), file.ReadInt32(), file.ReadInt32());
                if (length > file.BaseStream.Length - file.BaseStream.Position)
                    return null;
                if (length <= Large)
                {
                    sounds[i] = Sound.Read(file.BaseStream, length, channels, rate);
                    continue;
                }

                left ??= File.OpenHandle(path, share: FileShare.Read | FileShare.Delete);
                sounds[i] = new Sound(left, file.BaseStream.Position, length, channels, rate);
                file.BaseStream.Seek(length, SeekOrigin.Current);
            }

            var set = new SoundSet(sounds, mostPlays, leads);
            return file.ReadBytes(SHA256.HashSizeInBytes).AsSpan().SequenceEqual(Hash(set)) ? set : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or OverflowException)
        {
            return null;
        }
    }

    /// <summary>Other files wait for none of these: they needn't reach the disk at once, for half a file is found out when it is read.</summary>
    /// <returns>Whether it can be read from now on.</returns>
    public bool TryWrite(string name, SoundSet set)
    {
        var path = Path.Combine(folder, name);
        var temporary = path + ".tmp";
        try
        {
            Tidy();
            var stream = HeldFile.Change(temporary, static path => new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None));
            using (var file = new BinaryWriter(stream))
            {
                file.Write(set.MostPlays);
                file.Write(set.Leads);
                file.Write(set.Sounds.Count);
                foreach (var sound in set.Sounds)
                {
                    file.Write(sound.Channels);
                    file.Write(sound.Rate);
                    file.Write(sound.ByteCount);
                    file.Write(sound.Bytes);
                }

                file.Write(Hash(set));
            }

            HeldFile.Change(path, path => File.Move(temporary, path, overwrite: true));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Debug($"The sound \"{name}\" has to be made again next time: {e.Message}");
            return false;
        }
    }

    private static byte[] Hash(SoundSet set)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData([.. BitConverter.GetBytes(set.MostPlays), set.Leads ? (byte)1 : (byte)0]);
        foreach (var sound in set.Sounds)
        {
            hash.AppendData([(byte)sound.Channels, .. BitConverter.GetBytes(sound.Rate)]);
            sound.AppendTo(hash);
        }

        return hash.GetHashAndReset();
    }

    private static void Delete(string folder)
    {
        try
        {
            HeldFile.Await(() => Directory.Delete(folder, recursive: true));
        }
        catch (Exception e) when (HeldFile.Explains(e))
        {
            Log.Debug($"Another window still plays these sounds: {e.Message}");
        }
    }

    /// <summary>Removes what other texts or other code have made.</summary>
    private void Tidy()
    {
        lock (tidying)
        {
            if (isTidy)
                return;

            Directory.CreateDirectory(folder);
            isTidy = true;
            foreach (var other in Directory.EnumerateDirectories(storage))
                if (other != folder)
                    Delete(other);
        }
    }
}
