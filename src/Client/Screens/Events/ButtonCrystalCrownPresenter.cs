namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>How many crystal crowns there are. A tap tells what they are for.</summary>
public sealed class ButtonCrystalCrownPresenter : Presenter
{
    [Inject]
    private readonly ICrystalCrownModel crystalCrownModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Label crownText = null!;

    /// <summary>Says that the reward waits.</summary>
    [Part]
    private readonly SceneObject? emphasisRoot;

    [Part]
    private readonly BarImageScaler? gauge;

    protected override void OnSetup()
    {
        crystalCrownModel
            .CrystalCrown.CombineLatest(crystalCrownModel.MaxCrystalCrown, static (crowns, most) => (crowns, most))
            .Subscribe(now => ShowCrowns(now.crowns, now.most))
            .DisposeOnHide(this);
        this.BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowCrystalCrownPresenter>(static w => w.Show())).DisposeOnHide(this);
    }

    private void ShowCrowns(int crowns, int most)
    {
        crownText.Text = $"{Numerals.Write(crowns)}/{Numerals.Write(most)}";
        emphasisRoot.SetActiveIfNotNull(crowns >= most);
        if (gauge != null)
            gauge.Rate = most < 1 ? 0 : (float)crowns / most;
    }
}
