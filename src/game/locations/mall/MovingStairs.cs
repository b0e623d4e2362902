namespace Wrenfold.Custom;

/// <summary>The stairs of one floor of an escalator: they roll along with whoever rides over them, up or down.</summary>
public sealed class MovingStairs : Behaviour
{
    public WFSocket[] riders = [];

    /// <summary>From one stair to the next. After that they look as before.</summary>
    public Vector2 stride;

    /// <summary>How many stairs away a rider is on another floor.</summary>
    public float length = 12;

    Vector3 rest;

    protected override void Started()
    {
        rest = Transform.LocalPosition;
        SaveCare.Of(this).Settle(() => Transform.LocalPosition = rest);
    }

    protected override void LateFrame()
    {
        foreach (var step in riders)
        {
            if (step.Count == 0) continue;
            var way = (Transform.Parent!.ToLocal(step.WorldPosition3).X - rest.X) / stride.X;
            if (MathF.Abs(way) > length) continue;
            Transform.LocalPosition = rest + (stride * (way - MathF.Floor(way))).At(0);
            return;
        }
    }
}
