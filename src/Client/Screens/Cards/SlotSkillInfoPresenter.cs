#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotSkillInfoPresenter : Presenter<CardInfo>
{
    [Part]
    private readonly Image? skillIconImage;

    [Part]
    private readonly TextSetter skillText = null!;

    protected override void OnSetup(CardInfo cardInfo) => throw new NotImplementedException();
}
