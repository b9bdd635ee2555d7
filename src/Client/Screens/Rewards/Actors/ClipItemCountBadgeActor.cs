namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>How many things are left in a box. It shakes for each that has come out.</summary>
[JoinsParts("badge")]
public sealed class ClipItemCountBadgeActor : Component
{
    private int count;

    [Part]
    private readonly Label countText = null!;

    public void SetCount(int newCount)
    {
        if (newCount < count)
            Play();
        count = newCount;
        countText.Text = $"{count}";
    }

    public void Play() => Area.Play(Movement.Jump);
}
