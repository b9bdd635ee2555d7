#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;

public sealed class SlotJokerCardBarPresenter : Presenter
{
    [Part]
    private readonly ECardGrade grade;

    [Part]
    private readonly Label countText = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
