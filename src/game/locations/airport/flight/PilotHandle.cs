namespace Wrenfold.Custom.Airport;

/// <summary>Handles that follow a finger to the left and right, and spring back when it lets go. A tap makes them nod.</summary>
public abstract class PilotHandle : WFInteractive
{
    const float Nod = 12;

    /// <summary>Degrees in a second, under a finger and on the way back.</summary>
    public float turnSpeed = 160, returnSpeed = 90;

    /// <summary>They turn while they are between these, seen from 0 to 360.</summary>
    const float clampRight = 325, clampLeft = 35;

    readonly WorkLock busy;
    float previousX;

    protected PilotHandle() => busy = new(this);

    private protected abstract ReadOnlySpan<SceneObject?> Handles { get; }

    float Angle => Handles[0].Live()?.Transform.LocalAngles.Z ?? 0;

    /// <summary>Nobody holds them in the morning.</summary>
    protected override void Started()
    {
        foreach (var handle in Handles) handle!.Transform.LocalAngles = Vector3.Zero;
    }

    protected override void OnPointerDown(object sender, Vector2 position) => previousX = position.X;

    protected override void OnPointerDrag(object sender, Vector2 position) => Dragging(position);

    protected override void OnPointerUp(object sender, Vector2 position) => PointerUp();

    void Dragging(Vector2 finger)
    {
        var way = finger.X - previousX;
        previousX = finger.X;
        var angle = Maths.Wrap(Angle, 360);
        if (way == 0 || angle is < clampRight and > clampLeft) return;
        foreach (var handle in Handles)
            handle!.Transform.LocalAngles = new(0, 0, angle - MathF.Sign(way) * turnSpeed * Clock.FrameTime);
    }

    void PointerUp()
    {
        if (Maths.AngleBetween(Angle, 0) == 0)
        {
            foreach (var handle in Handles) Tweens.PunchAngles(handle!, new() { Z = Nod, Time = 0.6f, Owner = this });
            return;
        }
        // Not until they are back: whoever lets go of the other one meanwhile sends them off anew.
        busy.For(MathF.Abs(Maths.AngleBetween(Angle, 0)) / returnSpeed, Object.First<BoxCollider>());
        foreach (var handle in Handles)
            Tweens.RotateTo(handle!, new() { Z = 0, Speed = returnSpeed, Ease = Ease.InOutSine, Local = true, Owner = this });
    }
}
