namespace Wrenfold.Engine;

/// <summary>One value that content hands over, of whatever kind: the one that is set. None is a value too.</summary>
[Record]
public class GivenValue
{
    public string? Text;
    public float? Number;
    public int? Whole;
    public bool? Switch;
    public EngineObject? Thing;
    public Sprite? Picture;

    object? boxed;

    /// <summary>Made once, since clips and machines hand it over again and again.</summary>
    public object? Boxed => boxed ??= (object?)Text ?? (object?)Number ?? (object?)Whole ?? (object?)Switch ?? Thing.Live() ?? Picture.Live();

    /// <summary>Calls a method with it on one component, or on all of an object; with nothing when there is none.</summary>
    internal void CallOn(EngineObject target, string method)
    {
        ReadOnlySpan<object?> values = Boxed is { } value ? [value] : [];
        if (target is SceneObject thing) NamedCalls.CallAll(thing, method, values);
        else NamedCalls.Call(target, method, values);
    }
}
