#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[JoinsParts]
public sealed class CaptchaImageSetter : Component
{
    [Part]
    private readonly Image image = null!;

    [Part]
    private readonly float charNoiseFrequency;

    [Part]
    private readonly float charTransformOffset;

    [Part]
    private readonly float bgNoiseFrequency;

    [Part]
    private readonly float bgNoiseQuantization;

    [Part]
    private readonly float randomShiftX;

    [Part]
    private readonly CharacterSprites[] charSprites = [];

    private sealed class CharacterSprites
    {
        [Part]
        private readonly string characters = "";

        [Part]
        private readonly float fontCount;

        [Part]
        private readonly Template sprite = null!;
    }
}
