#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[JoinsParts]
public sealed class ChatDateSetter : Component
{
    [Part]
    private readonly TextSetter dateText = null!;
}
