#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotClanActionPresenter : Presenter<int, int, Action>
{
    [Part]
    private readonly Button? inviteButton;

    [Part]
    private readonly Button? changeMasterButton;

    [Part]
    private readonly Button? gradeUpButton;

    [Part]
    private readonly Button? gradeDownButton;

    [Part]
    private readonly Button? banButton;

    protected override void OnSetup(int value, int value2, Action action) => throw new NotImplementedException();
}
