namespace Wrenfold.Custom;

/// <summary>A door that slides to the side and back. A press on the way turns it round.</summary>
public sealed class WFCGarageFridgeDoor : WFBehaviour
{
    const float Time = 1;

    public bool open;

    /// <summary>Where it stands in its parent, shut and open.</summary>
    public float startPos, targetPos;

    /// <summary>What it hides.</summary>
    public SceneObject[] boards = [];

    protected override void Started()
    {
        var inside = new StateGate(this, open).Before(boards);
        var door = new TwoPlaces(this, open, Time, turned: now => inside.Set(open = now)).Slide(Transform, new Vector2(startPos, LocalPositionY), new Vector2(targetPos, LocalPositionY));
        Taps.Hear(this, Object.First<IInput>(), door.Toggle);
    }
}
