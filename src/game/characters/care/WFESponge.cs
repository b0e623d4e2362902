/*
 * Dragging looks for a washable outline under the sponge, darkens the sponge and passes the
 * pointer's place on to that outline. Coming into a socket whose tag holds a rinsing word starts a
 * fade back to white. The grey is kept only in the sprite's colour, which both read and write.
 */
namespace Wrenfold.Extensions;

/// <summary>Washes whatever has an outline to wash, gets grey from that and is rinsed in a bucket or in the water of a tub.</summary>
public sealed class WFESponge : WFBehaviour
{
    const float Greyest = 0.6f;

    static readonly NameWords rinsing = new(["BucketInside", @"Home\Water"]);
    static readonly List<Hit> hits = [];

    WFDraggableObject? wfo;
    SpriteDisplay? sr;

    protected override void Started()
    {
        sr = Object.FirstBelow<SpriteDisplay>();
        if (!FillFromParent(out wfo)) return;
        Touches.Hear(this, wfo, drag: Wfo_OnPointerDrag);
        Things.Hear(this, wfo, come: Wfo_OnOverSocketRecieve);
    }

    void Wfo_OnPointerDrag(object sender, Vector2 position)
    {
        if (FindOutline() is not { } outline) return;
        // Loses a tenth of brightness per second over an outline, so white reaches 0.6 after four
        // seconds.
        Shade(Math.Clamp(sr!.Color.R - Clock.FrameTime / 10, Greyest, 1));
        outline.MoveWashParticle(position);
    }

    WFEPolygon? FindOutline()
    {
        hits.Clear();
        Probe.Point(hits, WorldPosition, PhysicsLayer.InteractiveMask);
        foreach (var hit in hits)
            if (hit.Object!.First<WFEPolygon>() is { } outline) return outline;
        // Whoever sits in a thing is washed before it.
        foreach (var hit in hits)
            if (hit.Object!.FirstAbove<WFEPolygonParent>()?.Poly is { } outline) return outline;
        return null;
    }

    void Wfo_OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!rinsing.FindIn(socket.socketTag.name)) return;
        // A second rinse replaces the running fade, so that two never set the colour at once.
        Stop(nameof(YFadeIn));
        Run(YFadeIn());
    }

    Steps YFadeIn()
    {
        var level = sr!.Color.R;
        for (var t = 0f; t < 1;)
        {
            t += Math.Clamp(t + Clock.FrameTime / 5, 0, 1);
            // Never darkens: from 0.6 it jumps to at least 0.7, but 0.9 stays until t passes two
            // thirds.
            Shade(level = Math.Max(level, Math.Min(1, 0.7f + 0.3f * t)));
            yield return Wait.Frame;
        }
        Shade(1);
    }

    void Shade(float level) => sr!.Color = new(level, level, level, sr.Color.A);
}
