namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Shows what belongs to the current state. In a layout the parts below it say when: <c>when=Locked,Sold</c>.</summary>
[JoinsParts]
public sealed class StateActivator : Component, ISortsParts
{
    private readonly PartLists<string> parts = new();

    /// <summary>The name that was set last.</summary>
    public string? CurrentState { get; private set; }

    /// <summary>A state that no part knows shows nothing.</summary>
    public void SetState(string? name)
    {
        CurrentState = name;
        parts.Show(name ?? "");
    }

    /// <summary>Switches the parts of all states.</summary>
    public void SetActivateAll(bool active) => parts.ShowAll(active);

    bool ISortsParts.Take(string word, SceneObject part)
    {
        parts.Add(word, part);
        return true;
    }
}
