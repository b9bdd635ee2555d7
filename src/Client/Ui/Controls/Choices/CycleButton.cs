namespace Vorn.Tiel.UI.Control;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A button that goes from one choice to the next and shows it, after the last the first.</summary>
[JoinsParts("button")]
public sealed class CycleButton : Component
{
    private readonly ReactiveProperty<int> selected = new(-1);
    private readonly Dictionary<string, Sprite?> sprites = [];
    private IReadOnlyList<Mode> modes = [];
    private int defaultIndex;

    /// <summary>None before it wakes, and it may be filled while it is still switched off.</summary>
    [Inject]
    private readonly ISpriteAssetContainer? spriteAssetContainer;

    [Part]
    private readonly Image? image;

    /// <summary>The place of the current choice.</summary>
    public ReadOnlyReactiveProperty<int> index => selected;

    /// <summary>Gives it its choices and selects one, as soon as their pictures are there.</summary>
    public async Task Setup(IReadOnlyList<Mode> modes, int defaultIndex)
    {
        foreach (var mode in modes)
            if (mode.SpriteName is { } name && !sprites.ContainsKey(name) && spriteAssetContainer != null)
                sprites[name] = await spriteAssetContainer.GetSprite(name, true);

        (this.modes, this.defaultIndex) = (modes, defaultIndex);
        Reset();
    }

    /// <summary>Goes back to the choice it began with.</summary>
    public void Reset() => Select(defaultIndex);

    protected override void OnWake() => Object.GetComponent<Button>()?.OnClick.Subscribe(this, static (_, b) => b.Next());

    protected override void OnDestroy() => selected.Dispose();

    private void Next()
    {
        if (modes.Count == 0)
            Log.Error("-76200|CycleButton is not init.");
        else
            Select((selected.Value + 1) % modes.Count);
    }

    private void Select(int at)
    {
        if (at < 0 || at >= modes.Count)
            return;

        Show(modes[at]);
        selected.Value = at;
    }

    private void Show(Mode mode)
    {
        var text = Object.GetComponent<TextSetter>() ?? Object.AddComponent(new TextSetter());
        if (mode.Text != null)
            text.SetRawText(mode.Text);
        else if (mode.Sid != null)
            text.SetText(mode.Sid);
        else if (mode.Setter != null)
            text.Set(mode.Setter);
        else if (mode.SpriteName != null && image != null)
            image.Sprite = sprites.GetValueOrDefault(mode.SpriteName);
    }

    /// <summary>One choice. Of what it has, the first in this order shows: text, id of a text, setter, picture.</summary>
    public sealed record Mode(string? Text = null, string? Sid = null, TextSetter.Setter? Setter = null, string? SpriteName = null);
}
