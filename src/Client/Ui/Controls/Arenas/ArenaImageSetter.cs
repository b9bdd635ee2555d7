namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The badge of an arena: its colour and its number.</summary>
[JoinsParts("stack")]
public sealed class ArenaImageSetter : Component
{
    [Part]
    private readonly Label? arenaText;

    [Part]
    private readonly Image? arenaBGImage;

    public void SetArenaImage(int arena)
    {
        this.SetActive(true);
        arenaText.SetTextIfNotNull($"{arena}");
        if (arenaBGImage.IsAlive())
            arenaBGImage.Colour = ArenaColorSetting.Instance.GetArenaIconColor(arena);
    }

    public void Clear() => this.SetActive(false);
}
