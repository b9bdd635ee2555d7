namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Names a player's clan below their own name; without one there is no such line. The piece <c>ClanName</c> draws it.</summary>
[JoinsParts("ClanName")]
public sealed class ClanNameSetter : Component
{
    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly Label clanNameText = null!;

    public void SetClan(int mark, string? name)
    {
        Object.SetActive(!string.IsNullOrEmpty(name));
        clanImageSetter.SetClanMark(mark);
        clanNameText.Text = name ?? "";
    }
}
