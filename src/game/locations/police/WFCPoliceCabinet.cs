namespace Wrenfold.Custom.Police;

/// <summary>A cabinet with doors that are drawn in frames. What lies behind a door is seen, and can be taken, only while that is open.</summary>
public sealed class WFCPoliceCabinet : WFBehaviour
{
    public SoundClip? openSound, closeSound;

    /// <summary>Where a finger finds a door that is shut, and one that is open.</summary>
    public Vector2 shutOffset = new(-0.081f, 0.6654f), openOffset = new(-0.33f, 0.46f);

    protected override void Started()
    {
        var (opens, shuts) = (new OwnedSound(this, openSound), new OwnedSound(this, closeSound));
        foreach (var door in Object.AllBelow<WFEClickObjectAnimation>(inactiveToo: true))
        {
            if (door.Object.FirstBelow<WFSocket>(inactiveToo: true) is not { } place) continue;
            var isNew = true;
            new StateGate(this, door.IsOpen()).WhenOpen(place).Follow(door).Then(open =>
            {
                if (!isNew) (open ? opens : shuts).Play();
                isNew = false;
                if (door.Object.First<BoxCollider>() is { } touched) touched.Offset = open ? openOffset : shutOffset;
                foreach (var thing in place.DraggablesList)
                {
                    thing.Sprites?.Active = open;
                    // What was hidden could not be measured.
                    if (open) thing.Physics.Refit();
                }
            });
            // What was thrown away comes back behind its door, and a finger may have hold of something while that shuts.
            Sockets.Hear(this, place, (_, thing) => thing.Sprites?.Active = door.IsOpen(), static (_, thing) => thing.Sprites?.Active = true);
        }
    }
}
