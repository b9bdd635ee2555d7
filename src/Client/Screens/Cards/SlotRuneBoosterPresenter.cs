#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotRuneBoosterPresenter : Presenter<IRuneModel, ReadOnlyReactiveProperty<bool>>
{
    [Part]
    private readonly TextSetter levelText = null!;

    [Part]
    private readonly SceneObject boosterLevelRoot = null!;

    [Part]
    private readonly TextSetter? boosterLevelText;

    [Part]
    private readonly SceneObject lockObjectRoot = null!;

    protected override void OnSetup(IRuneModel runeModel, ReadOnlyReactiveProperty<bool> isSo) => throw new NotImplementedException();
}
