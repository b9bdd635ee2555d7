#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotRuneInfoPresenter : Presenter<CardInfo, IEnumerable<IRuneModel>, EWindowCardInfoMode, IObserver<Unit>, bool>
{
    [Part]
    private readonly SlotRuneLevelPresenter[] slotRuneLevelPresenters = [];

    [Part]
    private readonly SlotRuneStatPresenter[] slotRuneStatPresenters = [];

    protected override void OnSetup(
        CardInfo cardInfo,
        IEnumerable<IRuneModel> runeModel,
        EWindowCardInfoMode windowCardInfoMode,
        IObserver<Unit> onDone,
        bool isSo
    ) => throw new NotImplementedException();
}
