namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Says that more presets for decks come with the season's pass, and leads to it. Who asked hears whether the player went there.</summary>
[ResourceKey("Window_Doroz_Pass_Preset_Purchase")]
public sealed class WindowDorozPassPresetPurchase : Presenter<IObserver<bool>?>
{
    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly TextSetter descText = null!;

    [Part]
    private readonly Button dorozPassButton = null!;

    protected override void OnSetup(IObserver<bool>? confirm)
    {
        var answer = new OwedAnswer<bool>(confirm).DisposeOnHide(this);
        descText.SetTextFormat("doroz_pass_preset_info", seasonModel.SeasonId.CurrentValue);
        dorozPassButton.BindToOnClick(OpenPass).DisposeOnHide(this);

        Task OpenPass()
        {
            answer.OnNext(true);
            Hide();
            return rootCanvasPresenterFactory.Open<WindowDorozPassPurchasePresenter>(static w => w.Show(null));
        }
    }
}
