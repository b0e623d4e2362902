namespace Wrenfold.Custom;

/// <summary>The flap of a dispenser: it stands open as long as something waits below it.</summary>
public sealed class WFCHomeOnSpawnRotation : WFBehaviour
{
    /// <summary>Its angles in the world, at rest and while something waits.</summary>
    public float defaultRotation, newRotation;
    public WFConstantSpawner? mySpawner;

    /// <summary>A press on it shuts the flap.</summary>
    public WFClickableObject? resetterCliclable;

    /// <summary>Where things wait.</summary>
    public WFSocket? resetterSocket;

    protected override void Started()
    {
        if (mySpawner.Live() is not { } spawner) return;
        spawner.OnDraggableSpawned += Open;
        AtEnd(() => spawner.OnDraggableSpawned -= Open);
        Touches.Hear(this, resetterCliclable, down: Resetter_OnPointerDown);
        Sockets.Hear(this, resetterSocket, Open, ResetterSocket_OnRemovedObject);
    }

    void Open(object sender, WFDraggableObject draggable) => WorldRotation = newRotation;

    void Resetter_OnPointerDown(object sender, Vector2 position) => WorldRotation = defaultRotation;

    void ResetterSocket_OnRemovedObject(object sender, WFDraggableObject draggable) => WorldRotation = defaultRotation;
}
