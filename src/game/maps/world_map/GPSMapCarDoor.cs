namespace Wrenfold.Custom;

/// <summary>A hinged door: whoever sits behind it can be reached while it is open.</summary>
public sealed class GPSMapCarDoor : Behaviour
{
    public WFEClickObjectAnimation? clickObjectAnimation;
    public PhysicsBody[] colliders = [];

    protected override void Created()
    {
        FrameEnds.Hear(this, clickObjectAnimation, last: EndAnim, first: StartAnim);
        Touches.Hear(this, Object.First<WFClickableObject>(), up: Click_OnPointerUp);
    }

    void StartAnim(object sender) => Reach(false);

    void EndAnim(object sender) => Reach(true);

    void Reach(bool within)
    {
        foreach (var body in colliders)
            if (body.Live() != null) body.Simulated = within;
    }

    void Click_OnPointerUp(object sender, Vector2 position)
    {
        if (clickObjectAnimation.Live() is { } door) Log.Info($"{door.index} {door.inverse}");
    }
}
