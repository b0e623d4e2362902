namespace Wrenfold.Engine;

/// <summary>Whatever the engine can take away while others still hold on to it: ask <see cref="Removal.Live"/> first.</summary>
public abstract class EngineObject
{
    static int lastNumber;

    /// <summary>Unique among the living, never 0 or -1, and kept for life.</summary>
    public int InstanceNumber { get; } = ++lastNumber;

    public virtual string Name { get; set; } = "";

    /// <summary>Set at the end of the object's last frame.</summary>
    public bool IsRemoved { get; internal set; }

    public override string ToString() => $"{Name} ({GetType().Name})";
}

public static class Removal
{
    /// <summary>The object, or a true null when it is missing or was removed. The one test for every reference.</summary>
    public static T? Live<T>(this T? thing) where T : class => thing is EngineObject { IsRemoved: true } ? null : thing;
}
