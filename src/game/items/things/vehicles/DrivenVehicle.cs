namespace Wrenfold.Extensions;

/// <summary>
/// What a finger drives instead of carrying it: it follows inside the zones of its layer, slides along their borders, faces the way
/// that it goes, and hums as fast as it drives. Its pictures face left.
/// </summary>
public abstract class DrivenVehicle : WFInteractive, IHeir
{
    /// <summary>What it covers in a frame before that counts as driving.</summary>
    protected const float moveSpeedMin = 0.01f;

    const float Margin = 0.1f;

    /// <summary>The share of the way to its target that it covers in a frame.</summary>
    public float normalSpeed;

    /// <summary>How far it slides along a border.</summary>
    public float slideSpeed;
    public bool turnToDirection = true;

    /// <summary>How far it still rolls when the finger has gone.</summary>
    public float inertiaForce;
    public SoundClip? startSound;
    public float startSoundVolume = 1;
    public SoundClip? endSound;
    public float endSoundVolume = 1;
    public SoundClip? dragSound;
    public float dragSoundMaxVolume = 1;

    /// <summary>The motor runs while a finger is there, not while it drives.</summary>
    public bool dragSoundWhenIdle;
    public float dragSoundSpeed = 0.5f;

    /// <summary>From how fast it drives to how high it hums.</summary>
    public Curve dragSoundPitch = Curve.Line(new(0, 1), new(1, 1));

    /// <summary>Where it may drive.</summary>
    public LayerBits layer = Layers.Mask("L_DRIVABLE_ZONE");

    protected float inertia, moveSpeed;
    protected bool driving;

    /// <summary>From the vehicle to the finger that took it.</summary>
    protected Vector2 offset;
    Vector3 scale;
    OwnedSound? dragSoundAC;

    protected override void Started()
    {
        // Yesterday it may have driven the other way.
        scale = Vector3.Abs(Transform.LocalScale);
        dragSoundAC = new(this, dragSound, loop: true, positional: false, volume: 0);
        if (!Fill<PhysicsBody>(out var body)) return;
        (body.Simulated, body.Kind) = (true, BodyKind.Kinematic);
    }

    /// <summary>One that looks new since yesterday stands where the old one was left, and faces the same way.</summary>
    void IHeir.Inherit(Component former)
    {
        var old = former.Transform;
        Transform.LocalPosition = old.LocalPosition;
        Transform.LocalScale = Transform.LocalScale with { X = MathF.CopySign(Transform.LocalScale.X, old.LocalScale.X) };
        if (Object.First<SortGroup>() is { } sorted && former.Object.First<SortGroup>() is { } before) sorted.SortingOrder = before.SortingOrder;
    }

    protected void Begin(Vector2 finger)
    {
        driving = true;
        offset = finger - WorldPosition;
        WFSoundManager.Instance?.Play(startSound, startSoundVolume);
    }

    protected void End()
    {
        driving = false;
        WFSoundManager.Instance?.Play(endSound, endSoundVolume);
    }

    /// <summary>One step towards a place.</summary>
    protected void StepTo(Vector2 target)
    {
        var (place, depth) = (WorldPosition, WorldPositionZ);
        var hit = PolyNavigation.GetLimitedDestinationInPolygon(target, place, layer);
        var next = PolyNavigation.GetSlidedDestinationInPolygon(place, hit, normalSpeed, slideSpeed, Margin, layer);
        if (turnToDirection) Turn(place, next);
        moveSpeed = Vector2.Distance(place, next) is >= moveSpeedMin and var way ? way : 0;
        Transform.Position = next.At(depth);
    }

    void Turn(Vector2 newPos, Vector2 oldPos)
    {
        if (Vector2.Distance(newPos, oldPos) < Margin || newPos.X == oldPos.X) return;
        Transform.LocalScale = newPos.X < oldPos.X ? scale with { X = -scale.X } : scale;
    }

    /// <summary>To be called in each frame.</summary>
    protected void PlayDragSound()
    {
        var isLoud = dragSoundWhenIdle ? driving : moveSpeed > moveSpeedMin;
        if (dragSound.Live() == null || dragSoundAC is not { } sound || !isLoud && !sound.Playing) return;
        var controller = sound.Controller!;
        controller.Volume = Maths.StepTo(controller.Volume, isLoud ? dragSoundMaxVolume : 0, Clock.FrameTime * dragSoundSpeed * 10);
        if (moveSpeed > moveSpeedMin) controller.Pitch = dragSoundPitch.At(Maths.ShareOf(moveSpeedMin, normalSpeed, moveSpeed));
        sound.Set(controller.Volume > 0);
    }

    protected void StopDragSound()
    {
        if (dragSoundAC is not { Playing: true } sound) return;
        sound.Stop();
        sound.Controller!.Volume = 0;
    }
}
