namespace Wrenfold.Extensions;

/// <summary>Lists of what may come, or of what may not, by its tag and by what a <see cref="WFEDataHolder"/> notes on it.</summary>
public abstract class AllowedNotes : WFBehaviour
{
    public bool useTag;

    /// <summary>In small letters.</summary>
    public List<string> tagName = [];

    /// <summary>Those are kept away, and not let in.</summary>
    public bool ignoreTag;
    public bool useInt;
    public List<string> intVal = [];
    public bool ignoreInt;
    public bool useString;

    /// <summary>In small letters.</summary>
    public List<string> stringVal = [];
    public bool ignoreString;

    protected bool Refuses(SceneObject subject)
    {
        if (useTag && tagName.Contains(subject.Tag.ToLowerInvariant())) return ignoreTag;
        if (subject.First<WFEDataHolder>() is not { } noted) return false;
        if (useInt && intVal.Exists(entry => int.TryParse(entry, out var number) && number == noted.ints) == ignoreInt) return true;
        return useString && stringVal.Contains(noted.strings.ToLowerInvariant()) == ignoreString;
    }
}
