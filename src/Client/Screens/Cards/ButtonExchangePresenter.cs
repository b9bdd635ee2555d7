namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// A button that swaps something for a coin, and the coin's balance: it waits until what was won has flown here. Shown with what lands on it, its
/// text id and the balance.
/// </summary>
public sealed class ButtonExchangePresenter : Presenter<EObtainerType, string, Observable<int>>, IObtainer
{
    private int lastDisplayCount;
    private Tween counting;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    [Part]
    private readonly Button selfButton = null!;

    [Part]
    private readonly TextSetter buttonText = null!;

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly Area collector = null!;

    /// <summary>Named after <see cref="EObtainerType"/>.</summary>
    [Part]
    private readonly StateActivator stateActivator = null!;

    public EObtainerType ObtainerType { get; private set; }

    public Button Button => selfButton;

    public Transform GetTargetTransform() => collector;

    protected override void OnSetup(EObtainerType obtainerType, string sid, Observable<int> balance)
    {
        ObtainerType = obtainerType;
        buttonText.SetText(sid);
        stateActivator.SetState($"{obtainerType}");
        var handler = obtainResourceManager.CreateHandler(this).DisposeOnHide(this);
        handler
            .Combine(balance)
            .Where(static now => !now.IsLocked)
            .Subscribe(this, static (now, button) => button.CountTo(now.Value))
            .DisposeOnHide(this);
        handler.OnUpdate.Subscribe(this, static (_, button) => button.collector.Play(Movement.Jump)).DisposeOnHide(this);
    }

    private void CountTo(int count)
    {
        counting.Kill();
        counting = countText.DOCount(lastDisplayCount, count, Movement.CountSeconds, EIntToStringFormat.Number);
        lastDisplayCount = count;
    }
}
