#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;

public class WindowInviteAdPresenterBase : Presenter
{
    [Part]
    private readonly ConfirmBinder confirmBinder = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
