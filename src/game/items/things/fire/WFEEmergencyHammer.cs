using Wrenfold.Custom;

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

    readonly OneRun breaking;
    SpriteDisplay? picture;
    bool alreadyCalled;

    public WFEEmergencyHammer() => breaking = new(this);

    protected override void Started()
    {
        if (FillFromCildren(out picture)) currentRot = picture.Transform.LocalAngles;
        SaveCare.Of(this).Settle(HandleBeforeSave);
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if (FindFireBox() is not { } fireBox)
        {
            Rest();
            return;
        }
        if (alreadyCalled) return;
        alreadyCalled = true;
        breaking.Start(StartBreaking(fireBox));
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Rest();

    void HandleBeforeSave()
    {
        if (alreadyCalled) Rest();
    }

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
        if (!alreadyCalled) return;
        alreadyCalled = false;
        breaking.Stop();
        Show(currentRot.Z);
    }

    void Show(float angle)
    {
        if (picture.Live() is { } hammer) hammer.Transform.LocalAngles = currentRot with { Z = angle };
    }

    Steps StartBreaking(WFCMuseumFirebox fireBox)
    {
        yield return WaitTime;
        for (var stroke = 1; stroke <= Strokes; stroke++)
        {
            yield return Wait.Inner(YSwing(currentRot.Z, currentRot.Z + rotateZ, ForwardTime));
            fireBox.ChangeWindowState();
            WFSoundManager.Instance?.Play(stroke < Strokes ? hitGlass : breakGlass);
            yield return Wait.Inner(YSwing(currentRot.Z + rotateZ, currentRot.Z, BackTime));
        }
        fireBox.ChangeWindowState();
    }

    Steps YSwing(float from, float to, float time)
    {
        for (var passed = 0f; passed < time; passed += Clock.FrameTime)
        {
            Show(Maths.Blend(from, to, passed / time));
            yield return Wait.Frame;
        }
        Show(to);
    }
}
