namespace Wrenfold.Engine;

/// <summary>Whatever the engine can take away while others still hold on to it: ask <see cref="Removal.Live"/> first.</summary>
public abstract class EngineObject
{
    static int lastNumber;

    /// <summary>Unique among the living, never 0 or -1, and kept for life.</summary>
    public int InstanceNumber { get; } = Interlocked.Increment(ref lastNumber);

    public virtual string Name { get; set; } = "";

    /// <summary>Whether it is gone for good. Until the end of its last frame it still lives.</summary>
    public bool IsRemoved { get; internal set; }

    /// <summary>Gone, or on its way out: it goes at the end of this frame, alone or with what it belongs to. No save keeps it.</summary>
    public bool IsLeaving => IsRemoved || Removals.IsMarked(this);

    /// <summary>Takes it away at the end of this frame.</summary>
    public void Remove() => Removals.Mark(this);

    /// <summary>Takes it away inside this call.</summary>
    public void RemoveNow()
    {
        if (!IsRemoved) TakeAway();
    }

    public void RemoveAfter(float seconds) => Removals.MarkAfter(this, seconds);

    private protected virtual void TakeAway() => IsRemoved = true;

    public override string ToString() => $"{Name} ({GetType().Name})";
}

public static class Removal
{
    /// <summary>The object, or a true null when it is missing or was removed. The one test for every reference.</summary>
    public static T? Live<T>(this T? thing) where T : EngineObject => thing is { IsRemoved: true } ? null : thing;

    /// <summary>The same for what is known by an interface alone. Its kind has to be looked up first.</summary>
    /// <param name="known">Never given: it only tells the two apart.</param>
    public static T? Live<T>(this T? thing, bool known = false) where T : class => thing is EngineObject { IsRemoved: true } ? null : thing;
}
