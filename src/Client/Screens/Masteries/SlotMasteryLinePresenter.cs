namespace Vorn.Tiel.UI;

using System.Linq;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>A line of masteries. It lights up as soon as all lines before it are full.</summary>
public sealed class SlotMasteryLinePresenter : Presenter<IMasteryAccessor, ReadOnlyReactiveProperty<int>>
{
    private const float AlphaWhenClosed = 0.5f;

    /// <summary>The number of the line; the first is 1.</summary>
    [Part]
    private readonly int line = 1;

    /// <summary>"on" and "off".</summary>
    [Part]
    private readonly StateActivator bgStateActivator = null!;

    [Part]
    private readonly SlotMasteryBuffPresenter[] slots = [];

    public int Line => line;

    public SlotMasteryBuffPresenter? FirstSlot => slots.FirstOrDefault();

    protected override void OnSetup(IMasteryAccessor masteryAccessor, ReadOnlyReactiveProperty<int> leftPoint)
    {
        var needed = masteryAccessor.GetPrevSumPointForLine(line);
        masteryAccessor
            .TotalPoint.Select(total => total >= needed)
            .DistinctUntilChanged()
            .Subscribe(this, static (isOpen, slot) => slot.SetOpen(isOpen))
            .DisposeOnHide(this);
        PresenterUtility.ShowWithModels(
            slots,
            masteryAccessor.GetMasteries().Where(mastery => mastery.TcMastery.line == line),
            (slot, mastery) => slot.HideOnHide(this).Show(mastery, masteryAccessor, leftPoint)
        );
    }

    /// <summary>A line that is closed still takes taps, to say why.</summary>
    private void SetOpen(bool isOpen)
    {
        bgStateActivator.SetState(isOpen ? "on" : "off");
        Object.GetOrAddComponent<CanvasGroup>().Alpha = isOpen ? 1 : AlphaWhenClosed;
    }
}
