namespace Vorn.Tiel.UI.Control;

using System;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Two buttons that go through the values of a list. The one that has nowhere to go can't be pressed.</summary>
[JoinsParts("row")]
public abstract class PrevNextView<T> : Component
{
    private readonly ReactiveProperty<T> selected = new(default!);
    private int index;

    [Part]
    private readonly Button prevButton = null!;

    [Part]
    private readonly Button nextButton = null!;

    [Part]
    private readonly T[] values = [];

    /// <summary>What is selected.</summary>
    public ReadOnlyReactiveProperty<T> Value => selected;

    public void SetValue(T value)
    {
        var at = Array.IndexOf(values, value);
        if (at < 0)
            Log.Error($"-76201|PrevNextView - value is not found on list {value}");
        else
            Select(at);
    }

    /// <summary>Selects the first value.</summary>
    public void Reset() => Select(0);

    /// <summary>Shows the value, where there is something to show it.</summary>
    protected virtual void Draw(T value) { }

    protected override void OnWake()
    {
        prevButton.OnClick.Subscribe(this, static (_, view) => view.Select(view.index - 1));
        nextButton.OnClick.Subscribe(this, static (_, view) => view.Select(view.index + 1));
        Select(index);
    }

    protected override void OnDestroy() => selected.Dispose();

    private void Select(int at)
    {
        if (at < 0 || at >= values.Length)
            return;

        index = at;
        prevButton.Interactable = at > 0;
        nextButton.Interactable = at < values.Length - 1;
        Draw(values[at]);
        selected.Value = values[at];
    }
}

/// <inheritdoc/>
public sealed class PrevNextIntView : PrevNextView<int>;

/// <summary>The same for texts, with a label that names the selected one.</summary>
public sealed class PrevNextTextSetterView : PrevNextView<string>
{
    [Part]
    private readonly TextSetter text = null!;

    /// <summary>Says how a value is called; without one the label stays empty.</summary>
    public Func<string, TextSetter.Setter?>? ToStringSetter
    {
        get;
        set
        {
            field = value;
            if (Value.CurrentValue is { } selected)
                Draw(selected);
        }
    }

    protected override void Draw(string value)
    {
        if (ToStringSetter?.Invoke(value) is { } name)
            text.Set(name);
        else
            text.SetRawText("");
    }
}
