#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class ClipRewardRandomDraftCardActor : ClipRewardCardActor
{
    [Part]
    private readonly Button[] cardButtons = [];

    [Part]
    private readonly SlotCardPresenter[] cardPresenters = [];

    [Part]
    private readonly Label[] cardCountTexts = [];

    [Part]
    private readonly StateActivator[] cardStateActivators = [];

    [Part]
    private readonly Button[] cardInfoButtons = [];

    [Part]
    private readonly SceneObject[] cardNewMarks = [];

    [Part]
    private readonly SceneObject? selectCardNewMark;

    [Part]
    private readonly StateActivator selectCardState = null!;
}
