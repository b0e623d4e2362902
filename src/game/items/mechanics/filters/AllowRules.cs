namespace Wrenfold.Extensions;

/// <summary>What is noted on a thing or a socket, against lists of what may come and what may not.</summary>
readonly record struct AllowRules(
    List<string>? Tags, bool IgnoresTags, List<string>? Numbers, bool IgnoresNumbers, List<string>? Texts, bool IgnoresTexts)
{
    public bool Refuses(SceneObject subject)
    {
        if (Tags?.Contains(subject.Tag.ToLowerInvariant()) == true) return IgnoresTags;
        if (subject.First<WFEDataHolder>() is not { } noted) return false;
        if (Numbers != null && Numbers.Exists(entry => int.TryParse(entry, out var number) && number == noted.ints) == IgnoresNumbers) return true;
        return Texts != null && Texts.Contains(noted.strings.ToLowerInvariant()) == IgnoresTexts;
    }
}
