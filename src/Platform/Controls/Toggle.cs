namespace Vorn.Tiel.Platform;

using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A graphic that shows whether something is chosen.</summary>
internal interface IShowsChoice
{
    void ShowChoice(bool isChosen, bool atOnce);
}

/// <summary>Is on or off, alone or as one of a <see cref="ToggleGroup"/>.</summary>
public sealed class Toggle : Pressable, ISortsParts
{
    private readonly Subject<bool> changes = new();
    private readonly List<IShowsChoice> faces = [];
    private bool isOn;

    public bool IsOn
    {
        get => isOn;
        set => Set(value, true);
    }

    /// <summary>Each change, by the player or by code, except for those made without notice.</summary>
    public Observable<bool> OnChange => changes;

    /// <summary>The group of which only one is on. The nearest one above it, unless set.</summary>
    public ToggleGroup? Group
    {
        get;
        set
        {
            field?.Remove(this);
            field = value;
            value?.Add(this);
        }
    }

    /// <summary>Shown only while it is on.</summary>
    public List<SceneObject> ShownOn { get; } = [];

    /// <summary>Shown only while it is off.</summary>
    public List<SceneObject> ShownOff { get; } = [];

    /// <summary>Lets a graphic of another object show its state.</summary>
    internal void Show(IShowsChoice face) => faces.Add(face);

    public void SetWithoutNotice(bool on) => Set(on, false);

    bool ISortsParts.Take(string word, SceneObject part)
    {
        if (word is not ("on" or "off"))
            return false;

        (word == "on" ? ShownOn : ShownOff).Add(part);
        part.SetActive(isOn == (word == "on"));
        return true;
    }

    protected override void Act()
    {
        if (!isOn || Group is not { AllowsNone: false })
            IsOn = !isOn;
    }

    protected override void OnWake()
    {
        base.OnWake();
        Object.GetComponents(faces);
        Group ??= Object.GetComponentInParent<ToggleGroup>();
        Show(true);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Group = null;
        changes.OnCompleted();
    }

    private void Set(bool on, bool isNoticed)
    {
        if (isOn == on)
            return;

        isOn = on;
        Show(!IsActiveAndEnabled);
        if (on && Object != null)
            (Group ??= Object.GetComponentInParent<ToggleGroup>())?.Choose(this, isNoticed);
        if (isNoticed && !IsDestroyed)
            changes.OnNext(on);
    }

    private void Show(bool atOnce)
    {
        foreach (var face in faces)
            face.ShowChoice(isOn, atOnce);
        foreach (var item in ShownOn)
            item.SetActive(isOn);
        foreach (var item in ShownOff)
            item.SetActive(!isOn);
    }
}
