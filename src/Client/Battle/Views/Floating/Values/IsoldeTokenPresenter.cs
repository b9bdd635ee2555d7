namespace Vorn.Tiel.UI;

using R3;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Texts;

/// <summary>Tokens that fill up by themselves, in percent.</summary>
[ResourceKey("Floating_Unit_Isolde")]
public sealed class IsoldeTokenPresenter : Presenter<ReadOnlyReactiveProperty<int>, ReadOnlyReactiveProperty<int>>
{
    [Part]
    private Bar bar = null!;

    [Part]
    private Label tokenText = null!;

    /// <summary>Tokens to a percent.</summary>
    public int TokenSeperator { get; set; } = 100;

    protected override void OnSetup(ReadOnlyReactiveProperty<int> token, ReadOnlyReactiveProperty<int> tokenMax) =>
        token
            .CombineLatest(tokenMax, static (count, most) => (count, most))
            .Subscribe(now => Show(now.count, now.most))
            .DisposeOnHide(this);

    private void Show(int token, int most)
    {
        var percent = TokenSeperator == 0 ? token : token / TokenSeperator;
        tokenText.Text = Numerals.ToShare($"{percent}");
        tokenText.Ink = token < most ? SKColors.White : Theme.Bad.Light;
        bar.Rate = most < 1 ? 0 : (float)token / most;
    }
}
