namespace Wrenfold.Extensions;

/// <summary>How a ride through a tyre, over wood and down a slide sounds.</summary>
public sealed class WFCPoliceAnimatorSounds : WFBehaviour
{
    public SoundClip? tireSound, woodSound, slideSound;

    public OwnedSound Tire { get; private set; } = null!;
    public OwnedSound Wood { get; private set; } = null!;
    public OwnedSound Slide { get; private set; } = null!;

    protected override void Created()
    {
        var place = Transform.Children[1];
        (Tire, Wood, Slide) = (new(place, tireSound), new(place, woodSound), new(place, slideSound));
    }
}
