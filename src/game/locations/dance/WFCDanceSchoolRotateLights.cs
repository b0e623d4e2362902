namespace Wrenfold.Custom;

/// <summary>Lamps in a row under the ceiling. A tap turns them any way; for a show they swing and blink before everything else.</summary>
public sealed class WFCDanceSchoolRotateLights : WFBehaviour
{
    const float Widest = 30, Turning = 1, ShowFrom = -30, ShowTo = 20, ShowTime = 9.9f, Blink = 1;
    const int Before = 19000, Behind = 1996;

    /// <summary>The first child of each is its beam.</summary>
    public SceneObject[] lights = [];

    readonly WorkLock work;
    WFClickableObject? clickable;
    LampRow? beams;

    public WFCDanceSchoolRotateLights() => work = new(this);

    protected override void Started()
    {
        beams = new(this, [.. lights.Select(static lamp => Beam(lamp)?.Object)]);
        if (Fill(out clickable)) Taps.Hear(this, clickable, Turn);
    }

    static SpriteDisplay? Beam(SceneObject? lamp) => lamp.Live() is { Transform.Children: { Count: > 0 } parts } ? parts[0].Object.First<SpriteDisplay>() : null;

    void Turn()
    {
        work.For(Turning, clickable);
        foreach (var lamp in lights)
            if (lamp.Live() != null) Glide.Angle(this, lamp, Chance.Float(-Widest, Widest), Turning, Ease.Linear);
    }

    internal void BeginShow()
    {
        foreach (var lamp in lights)
        {
            if (lamp.Live() == null) continue;
            lamp.Transform.LocalAngles = lamp.Transform.LocalAngles with { Z = ShowFrom };
            Glide.Angle(this, lamp, ShowTo, ShowTime, Ease.Linear);
        }
        Sort(SortingLayer.S_DRAGGABLE, Before);
        beams?.Alternate(Blink);
    }

    /// <summary>For whoever cannot wait.</summary>
    internal void EndShow()
    {
        if (beams is { IsRunning: true }) Glide.Finish(this);
        StopAnimation();
    }

    /// <summary>They stay as they hang, and all of them shine.</summary>
    public void StopAnimation()
    {
        if (beams is not { IsRunning: true }) return;
        Glide.Stop(this);
        Sort(SortingLayer.S_INTERACTIVE, Behind);
        beams.Set(true);
    }

    void Sort(SortingLayer layer, int order)
    {
        for (var i = 0; i < lights.Length; i++)
            if (Beam(lights[i]) is { } beam) (beam.SortingLayer, beam.SortingOrder) = (layer, order + lights.Length - i);
    }
}
