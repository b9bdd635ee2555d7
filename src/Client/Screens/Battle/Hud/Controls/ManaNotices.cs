namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// How much mana there is, and what has just come in: gains that follow each other within a moment are added up, so that they can be read.
/// </summary>
[JoinsParts]
public sealed class ManaNotices : Component, IFrameStep
{
    private const float Together = 0.35f;
    private const float Stay = 0.9f;
    private const float RedSeconds = 0.35f;

    [Part]
    private readonly Label gainText = null!;

    /// <summary>Says that there isn't enough.</summary>
    [Part]
    private readonly Label lackText = null!;

    private int sum;
    private double last = double.NegativeInfinity;
    private double lacking = double.NegativeInfinity;
    private Label? purse;

    public void Add(int mana)
    {
        var isNew = Stage.Time.Now - last > Together;
        sum = isNew ? mana : sum + mana;
        last = Stage.Time.Now;
        gainText.Object.SetActive(true);
        gainText.Text = $"+{sum}";
        if (isNew)
            gainText.Area.Play(Movement.Enter);
    }

    /// <summary>Somebody wanted to pay more than there is.</summary>
    /// <param name="manaText">How much there is.</param>
    public void TellLack(Label manaText)
    {
        lacking = Stage.Time.Now;
        lackText.Object.SetActive(true);
        purse = manaText;
        purse.Ink = Theme.Bad.Base;
        purse.Area.Play(Refusal.Shake);
    }

    /// <summary>What has come in since is enough.</summary>
    public void EndLack() => lacking = double.NegativeInfinity;

    void IFrameStep.OnFrame()
    {
        if (purse?.Ink != null && Stage.Time.Now - lacking > RedSeconds)
            purse.Ink = null;
        if (lackText.Object.IsActive && Stage.Time.Now - lacking > Stay)
            lackText.Object.SetActive(false);
        if (gainText.Object.IsActive && Stage.Time.Now - last > Stay)
            gainText.Object.SetActive(false);
    }
}
