#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[JoinsParts]
public sealed class A2DEmoticonLoaderFactory : Component
{
    [Part]
    private readonly bool inGame;

    [Part]
    private readonly Template loaderAsset = null!;
}
