#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using Vorn.Tiel.FX;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[JoinsParts]
public sealed class EmoticonSource : Component
{
    [Part]
    private readonly Animator animator = null!;

    [Part]
    private readonly SoundSFX? soundSFX;
}
