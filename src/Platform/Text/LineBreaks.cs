namespace Vorn.Tiel.Platform.Text;

using System;

/// <summary>
/// Where lines may break. Words stay whole where blanks part them, in Korean too; Chinese and Japanese break between
/// characters, but between words or phrases where there is room for it; Thai breaks where its texts hold a zero-width space.
/// </summary>
internal static class LineBreaks
{
    private const char ZeroWidthSpace = '\u200B';
    public const char SoftHyphen = '\u00AD';

    // what clings to the character before it, and what clings to the one behind it
    private const string Closing =
        "!),.:;?]}%»›”’…‥、。，．：；？！）］｝〕〉》」』】〙〗〟｠％‰℃°・ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ々〻ゝゞヽヾ〜～ฯๆ";
    private const string Particles = "的了吗嗎吧呢";
    private const string Opening = "([{«‹“‘¿¡（［｛〔〈《「『【〘〖〝｟￥＄＃#$€£¥₩";

    /// <summary>Whether a line may start at this character.</summary>
    public static bool MayStart(ReadOnlySpan<char> text, int i)
    {
        var before = text[i - 1];
        var next = text[i];
        if (before is '\n' or ZeroWidthSpace or SoftHyphen)
            return true;

        if (next is ' ' or ZeroWidthSpace or SoftHyphen || Closing.Contains(next))
            return false;

        if (before is ' ' or '\t' or '\u3000')
            return next is not ('—' or '–') && !FollowsOpening(text, i);

        if (Opening.Contains(before))
            return false;

        if (before is '-' or '–' or '/' && i > 1 && char.IsLetter(text[i - 2]) && char.IsLetter(next))
            return true;

        return IsIdeograph(before) || IsIdeograph(next) ? !IsHangul(before) && !IsHangul(next) : before == '—' && next != '—';
    }

    /// <summary>By its kana: Chinese has none.</summary>
    private static bool IsJapanese(ReadOnlySpan<char> text) => text.ContainsAnyInRange('\u3041', '\u30FA');

    /// <summary>Whether its words or phrases can't be told by blanks.</summary>
    public static bool HasPhrases(ReadOnlySpan<char> text) => IsJapanese(text) || text.ContainsAnyInRange('\u4E00', '\u9FFF');

    /// <summary>
    /// Whether a Chinese word or a Japanese phrase may start at this character. Most phrases begin with kanji or katakana, and
    /// what bends and joins these follows in hiragana.
    /// </summary>
    public static bool MayStartPhrase(ReadOnlySpan<char> text, int i)
    {
        if (!IsJapanese(text))
            return MayStart(text, i) && !Particles.Contains(text[i]) && !ChineseWords.Hold(text, i);

        var before = text[i - 1];
        return MayStart(text, i)
            && (
                !(char.IsLetterOrDigit(before) || before == '★')
                || before == 'を'
                || (IsHiragana(before) && !IsHiragana(text[i]) && before is not ('お' or 'ご'))
            );
    }

    /// <summary>
    /// Where to cut what has no place to break but is too long: before the given character, or a little earlier where a
    /// Thai syllable is likely to start.
    /// </summary>
    public static int Force(ReadOnlySpan<char> text, int start, int end)
    {
        for (var i = end; i > start + (end - start) * 2 / 3; i--)
            if (i < text.Length && text[i] is >= 'เ' and <= 'ไ')
                return i;

        while (end - 1 > start && end < text.Length && (text[end - 1] is >= 'เ' and <= 'ไ' || Closing.Contains(text[end])))
            end--;
        return end;
    }

    /// <summary>Whether a word may be cut before this character without a loss: where its writing knows no blanks.</summary>
    public static bool IsHarmless(ReadOnlySpan<char> text, int i) => i < text.Length && text[i] >= 'ก' && text[i - 1] >= 'ก';

    /// <summary>French sets a blank inside of its quotation marks.</summary>
    private static bool FollowsOpening(ReadOnlySpan<char> text, int i)
    {
        var letter = text[..i].LastIndexOfAnyExcept(' ');
        return letter >= 0 && text[letter] is '«' or '‹';
    }

    private static bool IsIdeograph(char c) =>
        c is (>= '\u2E80' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFFEF');

    private static bool IsHiragana(char c) => c is >= '\u3041' and <= '\u3096';

    private static bool IsHangul(char c) =>
        c is (>= '\uAC00' and <= '\uD7A3') or (>= '\u1100' and <= '\u11FF') or (>= '\u3130' and <= '\u318F');
}
