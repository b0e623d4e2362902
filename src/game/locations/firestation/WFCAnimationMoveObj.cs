namespace Wrenfold.Custom.FireStation;

/// <summary>Moves with a door that is drawn in frames: a magnet on a fridge, a sign on a gate.</summary>
public sealed class WFCAnimationMoveObj : WFBehaviour
{
    const float Early = 0.01f;

    public SceneObject? obj;

    /// <summary>Where it is while the door is shut, and while it is open.</summary>
    public Vector2 startPos, endPos;
    public WFEClickObjectAnimation? anim;

    readonly OneRun moving;

    public WFCAnimationMoveObj() => moving = new(this);

    protected override void Started()
    {
        if (anim.Live() is not { } door) return;
        Put(door.index != 0);
        Taps.Hear(this, door.Object.First<WFClickableObject>(), () => moving.Start(YDelay(door.frameSpeed)));
        FrameEnds.Hear(this, door, first: HandleStart);
    }

    void HandleStart(object sender)
    {
        moving.Stop();
        Put(false);
    }

    Steps YDelay(float frameSpeed)
    {
        yield return frameSpeed < Early ? frameSpeed : frameSpeed - Early;
        Put(true);
    }

    void Put(bool isOpen)
    {
        if (obj.Live() is { } moved) moved.Transform.LocalPosition = (isOpen ? endPos : startPos).At(0);
    }
}
