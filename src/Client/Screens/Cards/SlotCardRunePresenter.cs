#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotCardRunePresenter : Presenter<CardInfo, IEnumerable<IRuneModel>>
{
    [Part]
    private readonly SlotCardPresenter slotCardPresenter = null!;

    protected override void OnSetup(CardInfo cardInfo, IEnumerable<IRuneModel> runeModel) => throw new NotImplementedException();
}
