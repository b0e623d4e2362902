namespace Wrenfold.Custom.Hospital;

/// <summary>High up in the sky, where balloons go out of sight. They are back where they came from.</summary>
public sealed class WFCBalloonDestroy : WFBehaviour
{
    static readonly List<WFCBalloonDestroy> all = [];

    /// <summary>Which kinds of balloons.</summary>
    public List<int> ids = [];

    /// <summary>Whether there is one above a place.</summary>
    public static bool IsOver(float x) => all.Exists(one => one.Object.First<Collider>() is { Bounds: var area } && x > area.Left && x < area.Right);

    protected override void Created() => all.Add(this);

    protected override void Removed() => all.Remove(this);

    protected override void TriggerBegan(Collider other) => TriggerLasts(other);

    protected override void TriggerLasts(Collider other)
    {
        if (other.Object.First<WFDraggableObject>() is { IsMoving: false } balloon && balloon.Object.First<WFEDataHolder>() is { } kind && ids.Contains(kind.ints)) balloon.DestroyMe();
    }
}
