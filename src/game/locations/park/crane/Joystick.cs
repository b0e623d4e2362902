namespace Wrenfold.Custom;

/// <summary>The stick of the crane. It leans to where the finger goes.</summary>
[Record]
public sealed class Joystick
{
    public Transform? spriteRendererPivot;
    public WFClickableObject? clickable;

    /// <summary>Degrees for each unit of the finger's way.</summary>
    public float sensitivity = 30;
    public float angleLimit = 60;
    [Unsaved] public float quaternionLimit;

    public Transform? SpriteRendererPivot => spriteRendererPivot;
    public WFClickableObject? Clickable { get => clickable; set => clickable = value; }

    public void Init()
    {
        if (clickable.Live() is { } stick) stick.actAsBackground = false;
        quaternionLimit = MathF.Sin(angleLimit / 2 * Maths.ToRadians);
    }

    /// <summary>Further out it leans as far as it did last.</summary>
    public void SetRotation(float value)
    {
        if (MathF.Abs(value) < quaternionLimit) Lean(sensitivity * value);
    }

    public void ResetRotation() => Lean(0);

    void Lean(float angle)
    {
        if (spriteRendererPivot.Live() is { } pivot) pivot.LocalAngles = new(0, 0, angle);
    }
}
