namespace Vorn.Tiel.Platform.Look;

/// <summary>
/// How a piece stands at one moment of a movement: its size, its width against its height, its turn in degrees, its height
/// above its place, its opacity.
/// </summary>
public readonly record struct Moment(float Size = 1, float Wide = 1, float Turn = 0, float Up = 0, float Alpha = 1)
{
    public static readonly Moment Still = new(1);
}
