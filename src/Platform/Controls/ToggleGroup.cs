namespace Vorn.Tiel.Platform;

using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Toggles of which at most one is on: tabs, a choice of several.</summary>
[JoinsParts("tabs")]
public sealed class ToggleGroup : Component
{
    private readonly List<Toggle> toggles = [];
    private readonly Subject<Toggle> choices = new();

    /// <summary>Whether a tap on the chosen one switches it off.</summary>
    public bool AllowsNone { get; set; }

    public Toggle? Chosen => toggles.Find(static t => t.IsOn);

    /// <summary>The toggle that was switched on, after the others are off.</summary>
    public Observable<Toggle> OnChoose => choices;

    internal void Add(Toggle toggle)
    {
        toggles.Add(toggle);
        if (toggle.IsOn)
            Choose(toggle, false);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal void Choose(Toggle chosen, bool isNoticed)
    {
        for (var i = 0; i < toggles.Count; i++)
            if (toggles[i] != chosen && isNoticed)
                toggles[i].IsOn = false;
            else if (toggles[i] != chosen)
                toggles[i].SetWithoutNotice(false);
        if (isNoticed)
            choices.OnNext(chosen);
    }

    protected override void OnDestroy() => choices.OnCompleted();
}
