namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// How much mana there is, and what has just come in: gains that follow each other within a moment are added up, so that they can be read.
/// </summary>
[JoinsParts]
public sealed class ManaNotices : Component, IFrameStep
{
    private const float Together = 0.35f;
    private const float Stay = 0.9f;

    [Part]
    private readonly Label gainText = null!;

    private int sum;
    private double last = double.NegativeInfinity;

    public void Add(int mana)
    {
        bool isNew = Stage.Time.Now - last > Together;
        sum = isNew ? mana : sum + mana;
        last = Stage.Time.Now;
        gainText.Object.SetActive(true);
        gainText.Text = $"+{sum}";
        if (isNew)
            gainText.Area.Play(Movement.Enter);
    }

    void IFrameStep.OnFrame()
    {
        if (gainText.Object.IsActive && Stage.Time.Now - last > Stay)
            gainText.Object.SetActive(false);
    }
}
