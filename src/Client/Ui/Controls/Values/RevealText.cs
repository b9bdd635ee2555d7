namespace Vorn.Tiel.UI.Control;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Types a text out letter by letter, as somebody would say it: with a breath after each sentence.</summary>
[JoinsParts("text")]
public sealed class RevealText : Component
{
    private const float LettersPerSecond = 34;

    private Tween typing;

    /// <summary>Ends when the whole text is there; cancelled, it is there at once.</summary>
    public async Task Reveal(CancellationToken token)
    {
        if ((Object.GetComponent<Label>() ?? Object.GetComponentInChildren<Label>(true)) is not { } text)
            return;

        typing.Kill();
        var letters = text.Text;
        float all = 0;
        for (var i = 0; i < letters.Length - 1; i++)
            all += TimeOf(letters[i]);

        var shown = 0;
        float next = 0;
        typing = Tween.Number(0, all, all / LettersPerSecond, Say).Eased(Ease.Linear).EndingWith(text).InRealTime();
        text.ShownLetters = 0;
        using (token.UnsafeRegister(static tween => ((Tween)tween!).Complete(), typing))
            await typing.ToAwaiter();
        text.ShownLetters = int.MaxValue;

        void Say(float until)
        {
            while (shown < letters.Length && next <= until)
                next += TimeOf(letters[shown++]);
            text.ShownLetters = shown;
        }
    }

    /// <summary>How long the next letter waits for this one; a usual one takes 1.</summary>
    private static float TimeOf(char letter) =>
        letter switch
        {
            '.' or '!' or '?' or '…' or '。' or '！' or '？' => 10,
            ',' or ':' or ';' or '、' or '，' => 5,
            '\u200B' => 0, // only a place where a line may break
            >= '\u1100' => 2, // a whole syllable, or a word
            _ => 1,
        };
}
