namespace Vorn.Tiel.Platform;

using Vorn.Tiel.Platform.Layouts;

/// <summary>Fades, greys out or locks an object and all below it.</summary>
[JoinsParts]
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    public bool IsGrey { get; set; }

    /// <summary>Keeps its colours where something around it is grey.</summary>
    public bool StaysColoured { get; set; }

    /// <summary>Fades as one picture, so that nothing shines through what covers it. Costs a layer.</summary>
    public bool IsFlat { get; set; }

    /// <summary>Whether what is below reacts to the pointer; the pointer doesn't pass through.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether the pointer meets anything below.</summary>
    public bool TakesPointer { get; set; } = true;
}
