namespace Vorn.Tiel.Effects;

/// <summary>The points of a model that others need to find.</summary>
public enum AnchorType
{
    None = 0,
    Head = 1,
    Shoot = 2,
    Hit = 3,
    Body = 4,
    Scale = 5,
    CharacterSelect = 6,
    BoardCell = 7,
    Freeze = 8,
}
