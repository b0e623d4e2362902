namespace Wrenfold.Custom.Apartment;

/// <summary>Rolls to and fro under a finger, with whoever sits in it, and is heard only while it moves.</summary>
public sealed class WFCApartmentBabyWalker : WFBehaviour
{
    /// <summary>In the world: how far it rolls, and the line on which it does.</summary>
    public float maxX, minX, clampY;
    public SoundClip? sound;

    OwnedSound? aud;
    float last;

    protected override void Started()
    {
        if (!Fill<WFClickableObject>(out var clickable)) return;
        aud = new(this, sound, loop: true);
        last = WorldPositionX;
        DragLimits.On(this, clickable, place => new(Math.Clamp(place.X, minX, maxX), clampY), Moved);
        Touches.Hear(this, clickable, hold: static (_, finger) => WFCameraManager.Instance?.ScrollWith(finger));
        Taps.Hear(this, clickable, aud.Stop, TapMoment.Release);
        SaveCare.Of(this).Settle(aud.Stop);
    }

    void Moved()
    {
        aud!.Set(WorldPositionX != last);
        last = WorldPositionX;
    }
}
