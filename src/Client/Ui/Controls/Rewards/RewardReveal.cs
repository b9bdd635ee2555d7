namespace Vorn.Tiel.UI.Control;

using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.FX;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// Lets a new character out of its box: the box hops, the lid flies, the page takes the colour of the grade, the character jumps
/// out, then come its name and what else there is to say.
/// </summary>
[JoinsParts("stack")]
public sealed class RewardReveal : Component
{
    private const float HopSeconds = 0.34f;
    private const float LidSeconds = 0.5f;

    private bool isSkipped;

    [Part]
    private readonly Panel ground = null!;

    /// <summary>All that shows only when the box is open.</summary>
    [Part]
    private readonly SceneObject[] behind = null!;

    [Part]
    private readonly FigureView trophy = null!;

    [Part]
    private readonly FigureView figure = null!;

    [Part]
    private readonly Image box = null!;

    [Part]
    private readonly Image lid = null!;

    /// <summary>What is said in the end, one after the other.</summary>
    [Part]
    private readonly Area[] words = null!;

    /// <summary>Plays it all. Cancelled, it shows the end at once; that is no failure.</summary>
    /// <param name="boxGrade">The colour of the box.</param>
    public async Task Play(int cardId, int boxGrade, CancellationToken skip)
    {
        (figure.Id, trophy.Id, isSkipped) = (cardId, cardId, false);
        box.Sprite = Icons.ReadyBoxes[boxGrade];
        lid.Sprite = Icons.BoxLids[boxGrade];
        ground.Hue = Theme.Grades[boxGrade];
        ShowInside(false);

        var way = box.Area.Play(Movement.Enter).Then(() => Say("box_shake")).Then(Hop()).Then(Hop()).Then(() => Open(cardId, boxGrade));
        way = way.Then(figure.Area.Play(Movement.Reward)).With(trophy.Area.Play(Movement.Enter)).With(FlyLid());
        foreach (var word in words)
            way = way.Then(word.Play(Movement.Enter));
        using (skip.UnsafeRegister(static r => ((RewardReveal)r!).isSkipped = true, this))
        using (skip.UnsafeRegister(static tween => ((Tween)tween!).Complete(), way))
            await way.InRealTime().EndingWith(this).ToAwaiter();
    }

    private void Open(int cardId, int boxGrade)
    {
        Say("box_open");
        var grade = Figures.GradeOf(cardId);
        Say(grade >= 4 ? "legendary" : "card_reveal");
        ground.Hue = Theme.Grades[grade];
        box.Sprite = Icons.BoxBodies[boxGrade];
        ShowInside(true);
    }

    private void ShowInside(bool isOpen)
    {
        foreach (var item in behind)
            item.SetActive(isOpen);
        trophy.SetActive(isOpen);
        figure.SetActive(isOpen);
        lid.SetActive(isOpen);
    }

    private Tween Hop() =>
        Tween.Number(
            0,
            1,
            HopSeconds,
            t => box.Area.Stretch = new Vector2(1 + 0.05f * float.Sin(t * float.Tau), 1 - 0.09f * float.Sin(t * float.Tau))
        );

    /// <summary>From the box to the place that the layout gives it.</summary>
    private Tween FlyLid()
    {
        var (to, turn) = (lid.Area.Offset, lid.Area.Turn);
        var from = box.Area.Offset - new Vector2(0, box.Area.Size.Y * 0.3f);
        return Tween
            .Number(0, 1, LidSeconds, t => (lid.Area.Offset, lid.Area.Turn) = (Vector2.Lerp(from, to, t), turn * t * 3 - turn * 2 * t * t))
            .Eased(Ease.OutCubic);
    }

    private void Say(string sound)
    {
        if (!isSkipped)
            CommonSFXDefines.Play(sound);
    }
}
