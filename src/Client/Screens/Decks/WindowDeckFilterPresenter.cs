namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using static Vorn.Tiel.Model.CardInfoExtension;

/// <summary>Which cards the player wants to see. Whatever is ticked when it closes counts.</summary>
[ResourceKey("Window_Deck_Filter")]
public sealed class WindowDeckFilterPresenter : WindowPresenter<EFilter>
{
    [Part]
    private readonly Choice[] choices = [];

    [Part]
    private readonly Button okButton = null!;

    public EFilter Filter { get; private set; }

    protected override void OnSetup(EFilter filter)
    {
        Filter = filter;
        okButton.OnClick.Subscribe(this, static (_, window) => window.Hide()).DisposeOnHide(this);
        foreach (var choice in choices)
        {
            choice.Toggle.SetWithoutNotice(filter.HasFlag(choice.Flag));
            choice.Toggle.OnChange.Subscribe(isOn => Filter = isOn ? Filter | choice.Flag : Filter & ~choice.Flag).DisposeOnHide(this);
        }
    }

    /// <summary>Something that cards can be, and its switch.</summary>
    private sealed class Choice
    {
        [Part]
        private readonly EFilter flag = EFilter.None;

        [Part]
        private readonly Toggle toggle = null!;

        public EFilter Flag => flag;

        public Toggle Toggle => toggle;
    }
}
