namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Reveals one card or rune. A tap skips to the end; then a button closes it.</summary>
public abstract class ClipOneRewardPresenter : Presenter<ItemInfo>
{
    [Part]
    private readonly StepsToTap steps = null!;

    [Part]
    private readonly Button okButton = null!;

    protected abstract ClipRewardItemActor Actor { get; }

    protected sealed override void OnSetup(ItemInfo item)
    {
        okButton.SetActive(false);
        steps.SetActive(true);
        okButton.OnClick.Subscribe(this, static (_, clip) => clip.Hide()).DisposeOnHide(this);
        Play(item, Showing).FireAndForget();
    }

    protected override void OnHide() => Actor.End();

    protected abstract bool IsNew(int itemId);

    /// <summary>What comes first. A tap ends it.</summary>
    protected virtual Task Herald(int itemId, CancellationToken tap) => Task.CompletedTask;

    /// <summary>What follows for something that the player has never had.</summary>
    protected virtual Task Introduce(int itemId) => Task.CompletedTask;

    private async Task Play(ItemInfo item, CancellationToken showing)
    {
        try
        {
            var isNew = IsNew(item.ItemId);
            Actor.Setup(item.ItemId, item.ItemCount, isNew, false);
            await steps.Play(tap => Herald(item.ItemId, tap), showing);
            Actor.Begin();
            await steps.Play(Reveal, showing);
            if (isNew)
                await Introduce(item.ItemId);
        }
        finally
        {
            if (!showing.IsCancellationRequested)
            {
                okButton.SetActive(true);
                steps.SetActive(false); // a tap beside the button does nothing any more
            }
        }
    }

    private async Task Reveal(CancellationToken tap)
    {
        await Actor.Wait(tap);
        if (tap.IsCancellationRequested)
            Actor.Skip();
    }
}
