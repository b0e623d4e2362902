namespace Wrenfold.Custom;

/// <summary>A tool that moves again and again while a finger holds it on a car. Its pictures move, since the tool itself follows the finger.</summary>
public abstract class GarageHandTool : WFBehaviour
{
    readonly OneRun working;
    readonly List<(Transform Part, Vector3 Place, Vector3 Angles)> rest = [];

    protected GarageHandTool() => working = new(this);

    public bool started => working.IsRunning;

    protected virtual IEnumerable<SceneObject?> Parts => [Object.First<WFDraggableObject>()?.Sprites?.MainSprite?.Object];

    protected override void Started()
    {
        foreach (var part in Parts)
            if (part.Live() is { Transform: var moved }) rest.Add((moved, moved.LocalPosition, moved.LocalAngles));
        CarTool.OnBody<WFCGarageCarTire>(this).Hold(_ => working.Start(InUse(), WhileRunning.Ignore));
        SaveCare.Of(this).Settle(Rest);
    }

    /// <summary>One movement there and back.</summary>
    protected abstract Steps InUse();

    protected void Turn(int part, float angle, float time) => Glide.Angle(this, rest[part].Part.Object, rest[part].Angles.Z + angle, time, Ease.Linear);

    protected void Move(int part, Vector2 way, float time) => Glide.LocalPlace(this, rest[part].Part.Object, rest[part].Place.Flat() + way, time, Ease.Linear);

    void Rest()
    {
        working.Stop();
        Glide.Stop(this);
        foreach (var (part, place, angles) in rest) (part.LocalPosition, part.LocalAngles) = (place, angles);
    }
}
