namespace Wrenfold.Engine;

/// <summary>A finger of a test. Its places are those of the world, seen through the main camera; each step takes time.</summary>
public sealed class Finger(Stage stage, int id)
{
    Vector2 place;

    /// <summary>What a press at a place takes. The game says it, so that a finger can tell when something else lay in front.</summary>
    public static Func<Vector2, Component?>? TakenAt { get; set; }

    public Vector2 Place => place;

    public Finger Down(Vector2 at)
    {
        Feed(PointerPhase.Began, at);
        stage.Frames(1);
        return this;
    }

    public Finger Down(Component on) => Down(on, on.Transform.Position.Flat());

    /// <summary>At a place where it takes it, and nothing in front does.</summary>
    public Finger Down(Component on, Vector2 at)
    {
        if (TakenAt?.Invoke(at) is { } taken && !AreOne(taken.Object, on.Object))
            throw new StageFailure($"The finger was sent to {on.Object.Path}, but {taken.Object.Path} lies in front and takes it. Press at a place instead if that is meant.");
        return Down(at);
    }

    /// <summary>Moves evenly, as a child's finger does.</summary>
    public Finger Move(Vector2 to, float seconds = 0.3f)
    {
        var from = place;
        var frames = Math.Max(1, (int)MathF.Round(seconds * Clock.FramesASecond));
        for (var i = 1; i <= frames; i++)
        {
            Feed(PointerPhase.Moved, Vector2.Lerp(from, to, i / (float)frames));
            stage.Frames(1);
        }
        return this;
    }

    public Finger Rest(float seconds)
    {
        stage.Wait(seconds);
        return this;
    }

    public Finger Up()
    {
        Feed(PointerPhase.Ended, place);
        stage.Frames(1);
        return this;
    }

    /// <summary>Down and up again at once.</summary>
    public Finger Tap(Vector2 at) => Down(at).Up();

    public Finger Tap(Component on) => Down(on).Up();

    /// <summary>Takes hold of something, carries it to a place and lets go there.</summary>
    public Finger Drag(Component thing, Vector2 to, float seconds = 0.5f) => Down(thing).Carry(to, seconds);

    /// <summary>The same with whatever lies there in front.</summary>
    public Finger Drag(Vector2 from, Vector2 to, float seconds = 0.5f) => Down(from).Carry(to, seconds);

    Finger Carry(Vector2 to, float seconds) => Rest(0.3f).Move(to, seconds).Rest(0.2f).Up();

    static bool AreOne(SceneObject one, SceneObject other) => one.Transform.IsWithin(other.Transform) || other.Transform.IsWithin(one.Transform);

    void Feed(PointerPhase phase, Vector2 at)
    {
        place = at;
        Input.Feed(new(id, phase, Cameras.Main!.WorldToScreen(at.At(0))));
    }
}
