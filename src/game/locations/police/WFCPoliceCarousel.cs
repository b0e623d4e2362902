namespace Wrenfold.Custom.Police;

/// <summary>A wheel with baskets for pets. A tap turns it nine times, and nobody gets off meanwhile.</summary>
public sealed class WFCPoliceCarousel : WFBehaviour
{
    /// <summary>With the clock, after a swing the other way.</summary>
    const float Turns = -3240;
    const float Time = 18;

    /// <summary>What has the baskets, and what turns.</summary>
    public RObject socket = new(), rotatingBeam = new();
    public WFClickableObject? button;
    public SoundClip? rotatingSound;

    readonly OneRun turning;
    readonly WorkLock riding;
    OwnedSound? ac;

    public WFCPoliceCarousel() => (turning, riding) = (new(this), new(this));

    protected override void Started()
    {
        ac = new(this, rotatingSound);
        Taps.Hear(this, button.Live() ?? Object.First<WFClickableObject>(), () => turning.Start(Turn(), WhileRunning.Ignore));
        SaveCare.Of(this).Settle(turning.Stop);
    }

    Steps Turn()
    {
        if (rotatingBeam.Target.Live()?.First<Roundabout>() is not { } wheel) yield break;
        var riders = new List<WFDraggableObject>();
        foreach (var basket in socket.Target.Live()?.AllBelow<WFSocket>() ?? [])
        {
            riding.Take(basket);
            riders.AddRange(basket.DraggablesList);
        }
        foreach (var pet in riders) riding.Take(pet);
        Predicate<WFDraggableObject> isAway = pet => pet.Live()?.Transform.IsWithin(wheel.Transform) != true;
        ac!.Play();
        var begin = wheel.Turned;
        try
        {
            for (var share = 0f; share < 1; share += Clock.FrameTime / Time)
            {
                wheel.Turned = begin + Turns * Ease.InOutBack.At(share);
                // From the tray they can be called out of their baskets.
                if (riders.Exists(isAway)) riding.Release();
                yield return Wait.Frame;
            }
        }
        finally
        {
            wheel.Turned = begin;
            ac.Stop();
            riding.Release();
        }
    }
}
