namespace Wrenfold.Custom;

/// <summary>A picture on the wall. Each tap pushes it to one side and shows the next one.</summary>
public sealed class WFCHomePainting : WFBehaviour
{
    const float Push = 10;

    /// <summary>The pictures, of which one shows.</summary>
    public SceneObject[] frames = [];

    /// <summary>The one that shows next.</summary>
    public int index;

    /// <summary>It hangs too firmly to swing.</summary>
    public bool isStatic;

    /// <summary>From the second morning on the picture of the evening stays.</summary>
    [Stored] bool hasBegun;
    WFClickableObject? clickable;
    PhysicsBody? rigidBody;

    protected override void Started()
    {
        // By the next day it has come to rest.
        if (Fill(out rigidBody) && Object.First<HingeJoint>() is { } nail) Transform.TurnAbout(Transform.ToWorld(nail.Anchor.At(0)), -LocalRotation);
        if (Fill(out clickable)) Touches.Hear(this, clickable, down: HandlePointerDown);
        if (!hasBegun) GoToFrame(index);
        hasBegun = true;
    }

    void HandlePointerDown(object sender, Vector2 position)
    {
        if (!isStatic) rigidBody.Live()?.Kick(new(Chance.Float(0, 1) > 0.5f ? Push : -Push, 0));
        GoToFrame(index);
    }

    public void GoToFrame(int frameIndex)
    {
        if (frameIndex < 0 || frameIndex >= frames.Length) return;
        foreach (var frame in frames) frame.Active = false;
        frames[frameIndex].Active = true;
        index = (index + 1) % frames.Length;
    }
}
