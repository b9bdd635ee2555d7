#:project ../src/Platform/Platform.csproj
// Writes the game's sounds as WAV files and says how loud they are, for whoever works on them.
// Run it from the repository's root: dotnet run tools/render-sounds.cs FOLDER [NAME ...]

using System.Runtime.InteropServices;
using Vorn.Tiel.Platform.Audio.Synthesis;

if (args is not [string target, .. string[] names])
{
    Console.Error.WriteLine("Expected the folder to write to, and the names of sounds if not all are wanted.");
    return 1;
}

var library = new SoundLibrary("content/sounds");
Directory.CreateDirectory(target);
try
{
    foreach (string name in names.Length > 0 ? names : library.Names)
    {
        var waves = library.Render(name);
        for (int i = 0; i < waves.Count; i++)
        {
            var wave = waves[i];
            string file = i == 0 ? name : $"{name}.{i + 1}";
            Save(wave, Path.Combine(target, file + ".wav"));
            double loudness = wave.Channels > 1 ? Loudness.OfWhole(wave) : Loudness.OfPeak(wave);
            Console.WriteLine(
                $"{file, -20}{wave.Seconds, 7:0.00} s  loudness {loudness, 5:0.0}  peak {wave.Peak, 5:0.0} dB  {wave.FindFlaw()}"
            );
        }
    }

    return 0;
}
catch (Exception e) when (e is FormatException or IOException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

static void Save(Waveform wave, string path)
{
    short[] samples = Array.ConvertAll(wave.Samples.ToArray(), s => (short)MathF.Round(s * short.MaxValue));
    int length = samples.Length * sizeof(short);
    using var file = new BinaryWriter(File.Create(path));
    file.Write("RIFF"u8);
    file.Write(36 + length);
    file.Write("WAVEfmt "u8);
    file.Write(16);
    file.Write((short)1); // plain samples
    file.Write((short)wave.Channels);
    file.Write(Waveform.Rate);
    file.Write(Waveform.Rate * wave.Channels * sizeof(short));
    file.Write((short)(wave.Channels * sizeof(short)));
    file.Write((short)16);
    file.Write("data"u8);
    file.Write(length);
    file.Write(MemoryMarshal.AsBytes(samples.AsSpan()));
}
