namespace Wrenfold.Custom.Wedding;

/// <summary>A picture on a nail. A touch pushes it to one side or the other, and it swings until it hangs still.</summary>
public sealed class WFCWeddingMovingPicture : WFBehaviour
{
    const float Push = 14, Beat = 0.5f, Damping = 0.6f, Still = 0.7f;

    float hangs;

    protected override void Started()
    {
        hangs = Transform.LocalAngles.Z;
        _ = new TapShow(this, Object.First<WFClickableObject>(), Swing, () => Turn(0), WhileRunning.Restart);
    }

    Steps Swing()
    {
        var way = Chance.Int(0, 2) == 0 ? Push : -Push;
        for (var time = 0f; ; time += Clock.FrameTime)
        {
            var strength = MathF.Pow(Damping, time / Beat);
            if (strength * Push < Still) yield break;
            Turn(way * strength * MathF.Sin(time / Beat * MathF.PI));
            yield return Wait.Frame;
        }
    }

    void Turn(float angle) => Transform.LocalAngles = Transform.LocalAngles with { Z = hangs + angle };
}
