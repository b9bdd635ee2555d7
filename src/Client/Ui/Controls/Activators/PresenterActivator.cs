namespace Vorn.Tiel.UI.Control;

using System.Collections.Generic;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Shows a model in the presenters that belong to a state, and what else belongs to it.</summary>
[JoinsParts]
public sealed class PresenterActivator : Component, ISortsParts
{
    private readonly PartLists<string> parts = new();
    private readonly List<PresenterBase> shown = [];

    public string? CurrentState { get; private set; }

    /// <param name="parent">What is shown hides with it.</param>
    public void Show<TModel>(PresenterBase parent, string state, TModel model)
    {
        foreach (var presenter in shown)
            presenter.Hide();
        shown.Clear();
        CurrentState = state;
        parts.Show(state);
        foreach (var part in parts[state])
            if (part.IsAlive() && part.GetComponent<Presenter<TModel>>() is { } presenter)
                shown.Add(presenter.Show(model).HideOnHide(parent));
    }

    bool ISortsParts.Take(string word, SceneObject part)
    {
        parts.Add(word, part);
        return true;
    }
}
