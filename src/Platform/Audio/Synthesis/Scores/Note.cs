namespace Vorn.Tiel.Platform.Audio.Synthesis.Scores;

/// <param name="Pitches">MIDI numbers that sound together.</param>
/// <param name="Start">In the score's units, as is <paramref name="Length"/>.</param>
internal sealed record Note(int[] Pitches, double Start, double Length, float Velocity = .8f);
