/*
 * Sets the pitch of this object in each frame, or with hasChildren that of everything below it but
 * not its own.
 */
namespace Wrenfold.Core;

/// <summary>Tilts things towards the camera, as if they stood on a map that lies before it.</summary>
public sealed class LookAtCamera : Behaviour
{
    public bool hasChildren;
    public bool lookAtCamera = true;
    public float directionInfluence = 1;
    Camera? camera;

    protected override void Started() => camera = Cameras.Main;

    protected override void Frame()
    {
        if (!hasChildren)
        {
            SetView(Transform);
            return;
        }
        foreach (var child in Transform.Children) SetViewBelow(child);
    }

    /// <summary>
    /// Parents turn before their children, since turning a parent later would carry along children
    /// already set.
    /// </summary>
    void SetViewBelow(Transform from)
    {
        SetView(from);
        foreach (var child in from.Children) SetViewBelow(child);
    }

    public void SetView(Transform t)
    {
        if (!lookAtCamera || camera.Live() is not { } eye)
        {
            t.LocalAngles = Vector3.Zero;
            return;
        }
        var way = t.Position - eye.Transform.Position;
        // A thing 10 below the eye and 10 away in depth gives 45 degrees, and 22.5 at an influence
        // of 0.5. At equal depth the tilt is 0, where Atan2 would give a right angle.
        var tilt = way.Z == 0 ? 0 : -MathF.Atan2(way.Y, MathF.Abs(way.Z)) * Maths.ToDegrees;
        t.Angles = new(Maths.BlendAngle(0, tilt, directionInfluence), 0, 0);
    }
}
