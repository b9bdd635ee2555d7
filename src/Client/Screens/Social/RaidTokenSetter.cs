namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>How many of the tokens that a raid costs the player has. Without enough the button beside it is grey.</summary>
[JoinsParts("label")]
public sealed class RaidTokenSetter : Component
{
    public void Show(IRaidModel? raidModel, Button raidButton)
    {
        if (raidModel is null)
            return;

        Object
            .GetComponent<Label>()
            .SetTextIfNotNull(
                $"{Numerals.Write(raidModel.Token.CurrentValue)} / {Numerals.Write(raidModel.RequiredTokenForPlay.CurrentValue)}"
            );
        raidButton.Object.SetGrayScale(!raidModel.HasEnoughTokenToPlay());
    }
}
