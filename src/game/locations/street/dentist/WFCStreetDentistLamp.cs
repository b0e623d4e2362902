namespace Wrenfold.Custom.Street;

/// <summary>A lamp that swings with the finger. A tap turns it on and off.</summary>
public sealed class WFCStreetDentistLamp : WFInteractive
{
    /// <summary>The tip of a small finger rolls the arm this far in a tap.</summary>
    const float Roll = 4;

    public Transform? lampRod, lamp;
    public SceneObject? lights;

    /// <summary>Degrees of the arm, the lowest and the highest.</summary>
    public Vector2 angleLimits;
    public SoundClip? lampClickSound;

    float taken;
    bool isMoving;

    protected override void Started() => DragTurn.On(this, GetObject<WFClickableObject>(), lampRod!, angleLimits.X, angleLimits.Y, Swing);

    protected override void OnPointerDown(object sender, Vector2 position) => (isMoving, taken) = (false, lampRod!.LocalAngles.Z);

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (isMoving) return;
        lights!.Active = !lights.Active;
        WFSoundManager.Instance?.Play(lampClickSound, is3D: true, target: lamp);
    }

    /// <summary>The lamp hangs upright from wherever the arm is.</summary>
    void Swing(float angle)
    {
        isMoving |= MathF.Abs(Maths.AngleBetween(taken, angle)) > Roll;
        lamp!.LocalAngles = new(0, 0, -angle);
    }
}
