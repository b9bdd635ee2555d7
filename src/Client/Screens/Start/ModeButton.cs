namespace Vorn.Tiel.UI;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Says which way to play the button on its object leads into.</summary>
[JoinsParts("button")]
public sealed class ModeButton : Component
{
    public GameMode Mode { get; set; }

    public Button Button => Object.GetComponent<Button>()!;
}
