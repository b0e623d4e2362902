/*
 * Keeps the chair moving and creaking while its socket holds something, and moves that socket with
 * the drawn frame. Sitting down, getting up and the save hooks lead to Rock, which starts or stops
 * sound and animation; LateFrame then calls FollowFrame while the animation plays.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>Rocks as long as somebody sits in it, and takes them along.</summary>
public sealed class WFCGrandparentsRockingChair : WFBehaviour
{
    const float Volume = 0.1f;

    public WFSocket? socket;

    /// <summary>The creak.</summary>
    public SoundClip? loopSound;

    /// <summary>Where the seat is in each frame.</summary>
    public Vector2[] socketPositions = [];

    WFEObjectAnimation? anim;
    OwnedSound? ac;

    protected override void Started()
    {
        if (!Fill(out anim)) return;
        ac = new(this, loopSound, loop: true, volume: Volume);
        var sitter = WhileHeld.In(this, socket, _ => Rock(true), _ => Rock(false));
        SaveCare.Of(this).Settle(() => Rock(false)).Resume(() => Rock(sitter?.Thing.Live() != null));
    }

    void Rock(bool on)
    {
        ac!.Set(on);
        if (on)
        {
            anim!.PlayTheAnimation();
            return;
        }
        anim.Put(false);
        // LateFrame follows only a playing animation, so the seat is placed here for the frame
        // shown after Put.
        FollowFrame();
    }

    protected override void LateFrame()
    {
        if (anim.Live() is { isPlaying: true }) FollowFrame();
    }

    void FollowFrame()
    {
        // The first active frame decides, and the shorter array sets the limit; with none active
        // the seat stays put.
        for (var i = 0; i < socketPositions.Length && i < anim!.objects.Length; i++)
        {
            if (anim.objects[i].Live() is not { Active: true }) continue;
            if (socket.Live() is { } seat) seat.LocalPosition = socketPositions[i];
            return;
        }
    }
}
