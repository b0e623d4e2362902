namespace Wrenfold.Custom.Grandparents;

/// <summary>
/// The boiler has moods. Red makes it warmer, blue makes it colder: below the middle of its scale it freezes, above it it
/// steams. In the morning it is as it was left.
/// </summary>
public sealed class WFCGrandparentsBoiler : WFBehaviour
{
    enum Mood { None, Frozen, Normal, Steaming }

    /// <summary>The needle, upright in the middle of the scale.</summary>
    public Transform? sensorArrowRotateThis;

    /// <summary>Seen while it steams.</summary>
    public SceneObject? tooHot;

    /// <summary>Plays "Freeze" and "Defreeze".</summary>
    public AnimatorComponent? frost;
    public WFEInstantiateParticleSystem? steam;

    /// <summary>The lamp, and its colours.</summary>
    public SpriteDisplay? indicator;
    public WFClickableObject? redLever, blueLever;
    public Color blue = Color.Blue, red = Color.Red, green = Color.Green;

    /// <summary>The ends of the scale, and what shows the temperature on it.</summary>
    public Transform? min, max, arrow;

    /// <summary>How many steps lie between the ends.</summary>
    public int places = 4;
    public SoundClip? iceSound, steamSound;

    /// <summary>Degrees of the needle from one end to the other.</summary>
    public float maximumAngle = 120;

    /// <summary>The present step.</summary>
    public int curr;

    Mood mood;
    OwnedSound? iceAc, steamAc;

    protected override void Started()
    {
        (iceAc, steamAc) = (new(this, iceSound), new(this, steamSound, loop: true));
        Taps.Hear(this, redLever, () => Step(1));
        Taps.Hear(this, blueLever, () => Step(-1));
        curr = new Ring(places + 1).Keep(curr);
        Step(0);
    }

    void Step(int way)
    {
        if (curr + way < 0 || curr + way > places) return;
        curr += way;
        Effects();
        var share = (float)curr / places;
        if (arrow.Live() is { } pointer && min.Live() is { } low && max.Live() is { } high)
            pointer.LocalPosition = pointer.LocalPosition with { Y = Maths.Blend(low.LocalPosition.Y, high.LocalPosition.Y, share) };
        if (sensorArrowRotateThis.Live() is { } needle) needle.LocalAngles = needle.LocalAngles with { Z = maximumAngle * (share - 0.5f) };
    }

    void Effects()
    {
        var next = (curr - places / 2) switch { < 0 => Mood.Frozen, 0 => Mood.Normal, _ => Mood.Steaming };
        if (next == mood) return;
        mood = next;
        var isHot = mood == Mood.Steaming;
        if (mood == Mood.Frozen) iceAc!.Play();
        else iceAc!.Stop();
        steamAc!.Set(isHot);
        steam.Live()?.Set(isHot);
        frost.Live()?.Play(mood == Mood.Frozen ? "Freeze" : "Defreeze");
        if (tooHot.Live() is { } sign) sign.Active = isHot;
        if (indicator.Live() is { } lamp) lamp.Color = isHot ? red : mood == Mood.Normal ? green : blue;
        if (arrow.Live() is { } pointer) pointer.LocalScale = new(isHot ? -1 : 1, 1, 1);
    }
}
