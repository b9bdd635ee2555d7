namespace Vorn.Tiel.Platform;

/// <summary>The numbers of <see cref="SceneObject.Layer"/> that mean something.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int Character = 8;
    public const int CharacterSelect = 9;

    /// <summary>Board cells, which take the battle's touches.</summary>
    public const int Cell = 20;

    public static int ByName(string name) =>
        name switch
        {
            "Character" => Character,
            "Character_Select" => CharacterSelect,
            "Cell" => Cell,
            _ => Default,
        };
}
