#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class ContentOutgameEmoticonPresenter : Presenter
{
    [Part]
    private readonly SlotEmoticonPresenter[] deckSlotEmoticonPresenters = [];

    [Part]
    private readonly SceneObject ownedSlotNode = null!;

    [Part]
    private readonly SceneObject notOwnedSlotNode = null!;

    [Part]
    private readonly TextSetter ownedText = null!;

    [Part]
    private readonly TextSetter noneText = null!;

    [Part]
    private readonly SceneObject notOwnedSection = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
