namespace Vorn.Tiel.UI.Samples;

using System;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A gift that waits to be taken.</summary>
[ResourceKey("Sample_Gift")]
public sealed class SampleGiftPresenter : WindowPresenter<int, IObserver<bool>>
{
    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Part]
    private readonly CountAnimator goldText = null!;

    [Part]
    private readonly Button takeButton = null!;

    protected override void OnSetup(int gold, IObserver<bool> onTaken)
    {
        var answer = new OwedAnswer<bool>(onTaken).DisposeOnHide(this); // closed without a tap, it says no
        goldText.SetCount(0, gold, EIntToStringFormat.Number);
        goldText.Animate(Movement.CountSeconds, Showing).FireAndForget();
        takeButton.BindToOnClick(() => Take(answer, Showing)).DisposeOnHide(this);
    }

    private async Task Take(IObserver<bool> answer, CancellationToken showing)
    {
        await Task.Delay(TimeSpan.FromSeconds(0.3), Stage.TimeProvider, showing); // as long as a server takes
        answer.OnNext(true);
        systemMessage.ShowMessage("mail_item_obtained_msg");
        Hide();
    }
}
