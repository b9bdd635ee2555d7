namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>How much longer boxes open faster, after a new arena was reached.</summary>
public sealed class SlotArenaBoostInfoPresenter : Presenter
{
    [Inject]
    private readonly IArenaModel arenaModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly TextSetterForTime? leftTimeText;

    protected override void OnSetup() =>
        arenaModel.BoostTimeU.Select(timeModel.SecondsUntil).Switch().Subscribe(left => leftTimeText?.SetText(left)).DisposeOnHide(this);
}
