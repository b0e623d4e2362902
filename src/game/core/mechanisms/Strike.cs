namespace Wrenfold.Core;

/// <summary>One movement of a striking tool: to an angle from how it hangs at rest, in some seconds.</summary>
public readonly record struct Stroke(float To, float Time)
{
    /// <summary>What comes at its end: the blow.</summary>
    public Action? Then { get; init; }
}

/// <summary>
/// A tool that a finger brings to its target strikes by itself: a hammer on a mole, a mallet on a gong. A second one waits until
/// the first is through. However it ends, also by a save, the tool hangs as before and follows the finger again.
/// <code>blow = new(this);
/// blow.Start(hammer, hammer.Sprites!.Transform, pad.WorldPosition, new(50, 0.2f), new(-40, 0.1f) { Then = Hit }, new(0, 0.2f));</code>
/// </summary>
public sealed class Strike
{
    readonly WFBehaviour owner;
    Routine? run;

    public Strike(WFBehaviour owner)
    {
        this.owner = owner;
        SaveCare.Of(owner).Settle(Stop);
        owner.AtEnd(Stop);
    }

    public bool IsRunning => run is { HasEnded: false };

    /// <summary>False while another blow is under way.</summary>
    /// <param name="pictures">What swings; the tool itself stays upright, as a finger holds it.</param>
    /// <param name="place">Where it strikes, out of the finger's reach meanwhile. Without one it stays with the finger.</param>
    public bool Start(WFDraggableObject tool, Transform pictures, Vector2? place, params Stroke[] strokes)
    {
        if (IsRunning || !owner.Object.IsShown) return false;
        if (place is { } target)
        {
            tool.lockPosition = true;
            tool.WorldPosition = target;
        }
        run = owner.Run(Move(tool, pictures, place != null, strokes));
        return true;
    }

    /// <summary>Blows that have not landed yet are called off.</summary>
    public void Stop() => run?.Stop();

    static Steps Move(WFDraggableObject tool, Transform pictures, bool isLocked, Stroke[] strokes)
    {
        var rest = pictures.LocalAngles;
        try
        {
            var from = 0f;
            foreach (var stroke in strokes)
            {
                for (var time = 0f; time < stroke.Time; time += Clock.FrameTime)
                {
                    Turn(Maths.Blend(from, stroke.To, time / stroke.Time));
                    yield return Wait.Frame;
                }
                Turn(from = stroke.To);
                stroke.Then?.Invoke();
            }
        }
        finally
        {
            Turn(0);
            if (isLocked && tool.Live() != null) tool.lockPosition = false;
        }

        void Turn(float angle)
        {
            if (pictures.Live() is { } turned) turned.LocalAngles = rest with { Z = rest.Z + angle };
        }
    }
}
