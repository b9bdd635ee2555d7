namespace Vorn.Tiel.UI;

using System.Globalization;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// A character as large as life, who answers taps: its key, which may change meanwhile, and a flag that nobody reads. Keys end in the number
/// of a card; without one nobody is there.
/// </summary>
[JoinsParts("figure")]
public sealed class CharacterViewImagePresenter : Presenter<ReadOnlyReactiveProperty<string>, bool>
{
    private const string AtRest = "Idle";
    private const string Emotion = "Hello";
    private const float SecondsToAppear = 0.2f;

    private Tween calming;

    /// <summary>Where a tap reaches the character.</summary>
    [Part]
    private readonly Button[]? clickRects;

    private FigureView? Figure => field ??= Object.GetComponentInChildren<FigureView>(true);

    /// <summary>Shows what the character feels about being touched.</summary>
    public void PlayEmotion()
    {
        if (Figure is not { Id: > 0 } figure)
            return;

        calming.Kill();
        figure.Clip = Emotion;
        calming = Tween.Wait(figure.Seconds).InRealTime().EndingWith(this).OnComplete(() => figure.Clip = AtRest);
    }

    protected override void OnSetup(ReadOnlyReactiveProperty<string> resourceKey, bool unused)
    {
        resourceKey.Subscribe(this, static (key, view) => view.ShowCharacter(key)).DisposeOnHide(this);
        foreach (var button in clickRects ?? [])
            button.OnClick.Subscribe(this, static (_, view) => view.PlayEmotion()).DisposeOnHide(this);
    }

    private void ShowCharacter(string? key)
    {
        if (Figure is not { } figure)
            return;

        int.TryParse(key?[(key.LastIndexOf('_') + 1)..], NumberStyles.None, CultureInfo.InvariantCulture, out int id);
        if (figure.Id == id)
            return;

        (figure.Id, figure.Clip) = (id, AtRest);
        figure.Colour = figure.Colour.WithAlpha(0);
        figure.FadeTo(1, SecondsToAppear).InRealTime();
    }
}
