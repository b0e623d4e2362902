/*
 * An arrival in the socket, or somebody already there at the start, sets off YJump. It steps
 * through the plank drawings while the socket sinks and rises with them, then Jump takes the first
 * occupant out and kicks it away. The socket's collider is handed to the work lock for the length
 * of those steps.
 */
namespace Wrenfold.Custom.Hotel;

/// <summary>A springboard. It bends under whoever is put on it, and throws them off in a high arc.</summary>
public sealed class WFCJumpdeck : WFBehaviour
{
    const float FrameTime = 0.05f;

    static readonly Vector2[] pos = [new(0, 0), new(0.082f, -0.073f), new(0.076f, -0.18f)];
    /// <summary>
    /// Indexes into pos, one for each frame: frame 2 gives 2, the deepest bend, and frame 3 gives 1
    /// on the way up. Frames past the end keep the last entry, 0.
    /// </summary>
    static readonly int[] bends = [0, 1, 2, 1, 0];

    public RObject[] plank = [];
    public float jumpLenght = -15, jumpHeight = 11, jumpDelay = 0.5f;

    /// <summary>How much a jump may differ from that.</summary>
    public float offsetX, offsetY;
    public SoundClip? jumpSound;

    readonly WorkLock work;
    WFSocket? socket;

    public WFCJumpdeck() => work = new(this);

    protected override void Started()
    {
        Show(0);
        if ((socket = Object.FirstOwn<WFSocket>()) is not { } place) return;
        place.Transform.LocalPosition = default;
        Sockets.Hear(this, place, before: HandleRecieve);
        // Whoever was about to jump when the game was closed.
        if (place.Count > 0) Begin();
    }

    void HandleRecieve(object sender, WFDraggableObject draggable) => Begin();

    void Begin() => work.Until(Run(YJump()), socket.Live()?.Collider);

    Steps YJump()
    {
        WFSoundManager.Instance?.Play(jumpSound, 1, 0.2f, is3D: true, target: Transform);
        for (var i = 0; i < plank.Length; i++)
        {
            Show(i);
            // Each target is measured from the board itself, not from the socket's last place, so
            // bends do not add up.
            Tweens.MoveTo(socket!.Object, new() { X = WorldPositionX + BendOf(i).X, Y = WorldPositionY + BendOf(i).Y, Time = FrameTime, Owner = this });
            yield return FrameTime;
        }
        // With fewer than five drawings the last bend is not zero; three would leave the socket at
        // its lowest.
        socket!.Transform.LocalPosition = default;
        Jump();
        yield return 0.5f;
    }

    static Vector2 BendOf(int frame) => pos[bends[Math.Min(frame, bends.Length - 1)]];

    void Show(int frame)
    {
        // One drawing may come twice.
        foreach (var other in plank) other.Target?.Active = false;
        if (frame < plank.Length) plank[frame].Target?.Active = true;
    }

    public void Jump()
    {
        // The jumper may have been taken away during the bending.
        if (socket.Live() is not { FirstChild: { } jumper } place) return;
        var (ry, rx) = (Chance.Float(-offsetY, offsetY), Chance.Float(-offsetX, offsetX));
        place.Remove(jumper);
        jumper.BeginDrop();
        jumper.Physics.Kinematic = false;
        // With offsetX at 2 the sideways kick lies between -17 and -13.
        jumper.Object.First<PhysicsBody>()?.Kick(new(jumpLenght - rx, jumpHeight - ry));
        jumper.UpdateSorting(place.SortingOrder, SpriteLayer.S_INTERACTIVE);
    }
}
