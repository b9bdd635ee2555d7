namespace Vorn.Tiel.Platform.Look;

/// <summary>The words of the looks files.</summary>
internal static class FigureNames
{
    public static readonly string[] Bodies = ["bird", "beast", "toad", "bug", "fish", "thing", "person", "mob", "tower"];

    /// <summary>What a thing is; stands first among its parts.</summary>
    public static readonly string[] Things = ["heart", "star", "cube", "jar", "egg", "gem", "lantern", "scale", "clock"];

    public static readonly string[] Ears = ["roundears", "bigears", "pointears", "longears"];

    public static readonly string[] Horns = ["horns", "ramhorns", "antlers", "antenna", "crest", "fin"];

    public static readonly string[] Hats = ["witchhat", "hood", "helm", "veil", "crown", "halo", "bow", "flower", "leaf"];

    public static readonly string[] Masks = ["mask", "plaguemask", "eyepatch"];

    public static readonly string[] Backs = ["birdwings", "batwings", "mothwings", "cape", "shell", "quills"];

    public static readonly string[] Skins = ["spots", "stripes"];

    public static readonly string[] Tails = ["foxtail", "ninetails", "cattail", "lizardtail"];

    public static readonly string[] Tools =
    [
        "sword",
        "archbow",
        "staff",
        "trident",
        "scythe",
        "hammer",
        "flute",
        "drum",
        "banner",
        "shield",
        "harp",
        "bag",
        "bomb",
        "book",
        "lens",
        "ball",
    ];

    public static readonly string[] Roofs = ["dome", "spire", "crystal", "flag"];

    /// <summary>Changes a body's own shape.</summary>
    public static readonly string[] Builds = ["longbeak", "claws", "hair", "imp", "armour"];

    public static readonly string[] Parts =
    [
        .. Things,
        .. Ears,
        .. Horns,
        .. Hats,
        .. Masks,
        .. Backs,
        .. Skins,
        .. Tails,
        .. Tools,
        .. Roofs,
        .. Builds,
    ];

    /// <summary>What a card does, as the sign on its belly; "none" for those that have none.</summary>
    public static readonly string[] Signs =
    [
        "bolt",
        "flame",
        "flake",
        "drop",
        "skull",
        "chain",
        "coin",
        "die",
        "arrow",
        "up",
        "down",
        "star",
        "heart",
        "moon",
        "sun",
        "leaf",
        "eye",
        "glass",
        "cross",
        "swap",
        "twins",
        "ring",
        "grid",
        "line",
        "bomb",
        "wall",
        "wave",
        "note",
        "spiral",
        "fang",
        "shield",
        "target",
        "crown",
        "key",
        "prism",
        "gem",
        "hand",
        "egg",
        "hammer",
        "question",
        "none",
    ];
}
