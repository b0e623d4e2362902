namespace Wrenfold.Custom;

/// <summary>Whatever the socket beside it receives slides on to another place, and nobody takes it on its way.</summary>
public sealed class WFCHomeSlideReceived : WFResponse
{
    public Transform? destination;

    /// <summary>The share of the way that it goes in each frame.</summary>
    public float speed = 0.1f;

    readonly WorkLock sliding;
    readonly List<(WFDraggableObject Thing, Routine Run)> slides = [];

    public WFCHomeSlideReceived() => sliding = new(this);

    protected override void Started() => SaveCare.Of(this).Settle(Arrive);

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        slides.RemoveAll(static slide => slide.Run.HasEnded);
        var run = Run(Slide(draggable));
        sliding.Until(run, draggable);
        slides.Add((draggable, run));
    }

    Steps Slide(WFDraggableObject received)
    {
        for (var way = 0f; way < 1; way += speed)
        {
            Put(received, way);
            yield return Wait.Frame;
        }
        Put(received, 1);
    }

    void Put(WFDraggableObject received, float way)
    {
        if (destination.Live() is { } end && received.Live() is { } thing && thing.CurrentSocketParent == GetObject<WFSocket>())
            thing.WorldPosition = Vector2.Lerp(WorldPosition, end.Position.Flat(), way);
    }

    /// <summary>No save finds anything halfway.</summary>
    void Arrive()
    {
        foreach (var (thing, run) in slides)
        {
            if (run.HasEnded) continue;
            run.Stop();
            Put(thing, 1);
        }
        slides.Clear();
    }
}
