#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class ContentsClanChatListPresenter : Presenter
{
    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SceneObject disconnectedRoot = null!;

    [Part]
    private readonly TextInput inputField = null!;

    [Part]
    private readonly SlotChatMessagePresenterBase? slotChatMineDummy;

    [Part]
    private readonly SlotChatMessagePresenterBase? slotChatOtherDummy;

    [Part]
    private readonly SlotChatMessagePresenterBase? slotChatOtherHeaderDummy;

    protected override void OnSetup() => throw new NotImplementedException();
}
