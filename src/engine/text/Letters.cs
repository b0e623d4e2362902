using System.Globalization;
using System.Text;

namespace Wrenfold.Engine;

/// <summary>What a letter means for the lines of a text: which way it is read and where a line may end.</summary>
static class Letters
{
    internal enum Way : byte { Open, Left, Right, Number }

    /// <summary>Joiners, marks of direction and the like: no font needs a picture of them.</summary>
    internal static bool IsInvisible(Rune letter) =>
        letter.Value is >= 0xfe00 and <= 0xfe0f || Rune.GetUnicodeCategory(letter) is UnicodeCategory.Format or UnicodeCategory.Control;

    /// <summary>Pictures such as stars and smiling faces, which have fonts of their own.</summary>
    internal static bool IsPicture(Rune letter) => letter.Value >= 0x1f000 && letter.Value < 0x20000 || letter.Value is >= 0x2190 and < 0x2c00;

    internal static Way WayOf(Rune letter)
    {
        if (letter.Value is >= 0x590 and < 0x8ff or >= 0xfb1d and < 0xfdff or >= 0xfe70 and < 0xfeff or >= 0x10800 and < 0x11000 or >= 0x1e800 and < 0x1f000)
            return Rune.IsDigit(letter) ? Way.Number : Rune.IsLetter(letter) ? Way.Right : Way.Open;
        if (letter.Value == 0x200f) return Way.Right;
        if (letter.Value == 0x200e) return Way.Left;
        return Rune.IsDigit(letter) ? Way.Number : Rune.IsLetter(letter) ? Way.Left : Way.Open;
    }

    /// <summary>Whether a line may end between two letters without a space there: Chinese and Japanese need none.</summary>
    internal static bool MayPart(char before, char after)
    {
        if (before is '-' or '\u200b' or '\u00ad') return true;
        return (IsIdeograph(before) || IsIdeograph(after)) && !IsClosing(after) && !IsOpening(before);
    }

    static bool IsIdeograph(char letter) => letter is >= '\u2e80' and < '\ua4d0' or >= '\uf900' and < '\ufb00' or >= '\uff00' and < '\uffef';

    static bool IsClosing(char letter) =>
        "、。，．：；？！」』】）〕〉》ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ".Contains(letter)
        || char.GetUnicodeCategory(letter) is UnicodeCategory.ClosePunctuation or UnicodeCategory.FinalQuotePunctuation or UnicodeCategory.OtherPunctuation;

    static bool IsOpening(char letter) => char.GetUnicodeCategory(letter) is UnicodeCategory.OpenPunctuation or UnicodeCategory.InitialQuotePunctuation;
}
