#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[JoinsParts]
public sealed class ChatNoticeSetter : Component
{
    [Part]
    private readonly TextSetter? text;

    [Part]
    private readonly StateActivator? typeStateActivator;
}
