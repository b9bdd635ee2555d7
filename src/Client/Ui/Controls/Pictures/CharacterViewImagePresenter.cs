namespace Vorn.Tiel.UI;

using System.Globalization;
using R3;
using Vorn.Tiel.FX;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// A character as large as life, who looks around, talks, and answers taps: its key, which may change meanwhile, and a flag that nobody
/// reads. Keys end in the number of a card; without one nobody is there.
/// </summary>
[JoinsParts("figure")]
public sealed class CharacterViewImagePresenter : Presenter<ReadOnlyReactiveProperty<string>, bool>
{
    private const float SecondsToAppear = 0.2f;

    private FigureView? figure;
    private Animator? animator;
    private bool isNew;

    [Inject]
    private readonly IGraphicOptionController graphicOptionController = null!;

    /// <summary>Where a tap reaches the character.</summary>
    [Part]
    private readonly Button[]? clickRects;

    /// <summary>Shows what the character feels about being touched.</summary>
    public void PlayEmotion() => Act("Emotion");

    /// <summary>Lets the character leap for joy.</summary>
    public void Celebrate()
    {
        PlayEmotion();
        figure?.Area.Play(Movement.Triumph);
    }

    /// <summary>Lets the character talk until <see cref="Rest"/> or <see cref="PlayEmotion"/>.</summary>
    public void Talk()
    {
        Act(isNew ? "Arrive" : "Talk");
        isNew = false;
    }

    public void Rest() => Act("Idle");

    protected override void OnInitialize()
    {
        figure = Object.GetComponentInChildren<FigureView>(true);
        if (figure is null)
            return;

        animator = figure.Object.GetOrAddComponent<Animator>();
        (animator.Motion, animator.InRealTime) = ("character", true);
        figure.Animator = animator;
        animator.OnEvent.Subscribe(static moment => CommonSFXDefines.Play(moment.Kind));
    }

    protected override void OnSetup(ReadOnlyReactiveProperty<string> resourceKey, bool unused)
    {
        isNew = true;
        resourceKey.Subscribe(this, static (key, view) => view.ShowCharacter(key)).DisposeOnHide(this);
        graphicOptionController.EnableCharacterView.Subscribe(this, static (moves, view) => view.Move(moves)).DisposeOnHide(this);
        foreach (var button in clickRects ?? [])
            button.OnClick.Subscribe(this, static (_, view) => view.PlayEmotion()).DisposeOnHide(this);
    }

    /// <summary>Some players would rather have them stand still: upright, and with open eyes.</summary>
    private void Move(bool moves)
    {
        if (animator is null)
            return;

        animator.Speed = moves ? 1 : 0;
        if (!moves)
            animator.Rebind();
    }

    private void Act(string clip)
    {
        if (animator is { Speed: > 0 })
            animator.SetTrigger(clip);
    }

    private void ShowCharacter(string? key)
    {
        if (figure is null)
            return;

        int.TryParse(key?[(key.LastIndexOf('_') + 1)..], NumberStyles.None, CultureInfo.InvariantCulture, out var id);
        if (figure.Id == id)
            return;

        figure.Id = id;
        figure.Colour = figure.Colour.WithAlpha(0);
        figure.FadeTo(1, SecondsToAppear).InRealTime();
    }
}
