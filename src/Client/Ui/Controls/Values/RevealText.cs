namespace Vorn.Tiel.UI.Control;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Types a text out letter by letter.</summary>
[JoinsParts("text")]
public sealed class RevealText : Component
{
    private const float LettersPerSecond = 30;

    private Tween typing;

    /// <summary>Ends when the whole text is there; cancelled, it is there at once.</summary>
    public async Task Reveal(CancellationToken token)
    {
        if ((Object.GetComponent<Label>() ?? Object.GetComponentInChildren<Label>(true)) is not { } text)
            return;

        typing.Kill();
        int letters = text.Text.Length;
        typing = Tween
            .Number(0, letters, letters / LettersPerSecond, shown => text.ShownLetters = (int)shown)
            .Eased(Ease.Linear)
            .EndingWith(text)
            .InRealTime();
        text.ShownLetters = 0;
        using (token.UnsafeRegister(static tween => ((Tween)tween!).Complete(), typing))
            await typing.ToAwaiter();
        text.ShownLetters = int.MaxValue;
    }
}
