#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class ClipRewardDraftCardActor : ClipRewardCardActor
{
    [Part]
    private readonly Button? leftCardButton;

    [Part]
    private readonly Button? rightCardButton;

    [Part]
    private readonly SlotCardPresenter? leftCardPresenter;

    [Part]
    private readonly SlotCardPresenter? rightCardPresenter;

    [Part]
    private readonly Label? leftCardReceiveCountText;

    [Part]
    private readonly Label? rightCardReceiveCountText;

    [Part]
    private readonly Label? resultCardReceiveCountText;

    [Part]
    private readonly StateActivator leftCardStateActivator = null!;

    [Part]
    private readonly StateActivator rightCardStateActivator = null!;

    [Part]
    private readonly StateActivator resultCardStateActivator = null!;

    [Part]
    private readonly SceneObject? leftCardNewMark;

    [Part]
    private readonly SceneObject? rightCardNewMark;

    [Part]
    private readonly SceneObject? selectCardNewMark;

    [Part]
    private readonly Button? leftCardInfoButton;

    [Part]
    private readonly Button? rightCardInfoButton;
}
