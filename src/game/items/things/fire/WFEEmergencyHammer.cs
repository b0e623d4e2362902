namespace Wrenfold.Extensions;

/// <summary>Held beside the glass before something, it strikes three times, and the glass is gone.</summary>
public sealed class WFEEmergencyHammer : WFInteractive
{
    const int Strokes = 3;
    const float Reach = 2, Depth = 1, WaitTime = 0.5f, ForwardTime = 0.3f, BackTime = 0.5f;

    static readonly List<Hit> hits = [];

    public SoundClip? hitGlass, breakGlass;

    /// <summary>How far it swings.</summary>
    public float rotateZ;

    /// <summary>How its picture hangs at rest.</summary>
    [Unsaved] public Vector3 currentRot;
    public Vector3 defaultRotation;

    Strike? strike;
    SpriteDisplay? picture;
    bool alreadyCalled;

    protected override void Started()
    {
        strike = new(this);
        if (FillFromCildren(out picture)) currentRot = picture.Transform.LocalAngles;
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if (FindFireBox() is not { } fireBox) Rest();
        else if (!alreadyCalled) Break(fireBox);
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Rest();

    /// <summary>The glass that lies below and to the left.</summary>
    WFCMuseumFirebox? FindFireBox()
    {
        hits.Clear();
        Probe.Ray(hits, WorldPosition, -Vector2.UnitY, Depth, PhysicsLayer.InteractiveMask);
        foreach (var hit in hits)
            if (hit.Object!.First<WFCMuseumFirebox>() is { canBreak: true } box && box.WorldPositionX - WorldPositionX is > -Reach and < 0) return box;
        return null;
    }

    void Rest()
    {
        alreadyCalled = false;
        strike?.Stop();
    }

    void Break(WFCMuseumFirebox fireBox)
    {
        if (picture.Live() is not { } hammer) return;
        alreadyCalled = true;
        var swings = new List<Stroke> { new(0, WaitTime) };
        for (var stroke = 1; stroke <= Strokes; stroke++)
        {
            var clip = stroke < Strokes ? hitGlass : breakGlass;
            swings.Add(new(rotateZ, ForwardTime)
            {
                Then = () =>
                {
                    fireBox.ChangeWindowState();
                    WFSoundManager.Instance?.Play(clip);
                },
            });
            swings.Add(new(0, BackTime));
        }
        swings[^1] = swings[^1] with { Then = fireBox.ChangeWindowState };
        strike!.Start(GetObject<WFDraggableObject>()!, hammer.Transform, null, [.. swings]);
    }
}
