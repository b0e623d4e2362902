namespace Wrenfold.Extensions;

/// <summary>
/// A pod that brings whoever sits in it to another room. Two arrows choose the room; the button starts the trip, and calls it
/// off while it lasts.
/// </summary>
public abstract class Teleporter : WFBehaviour
{
    public WFSocket? spacePodInteriorSock;

    /// <summary>The destinations: each a picture, with the place to arrive at and the way there below it.</summary>
    public Transform? sprites;
    public WFClickableObject? teleporterClick;

    /// <summary>Seconds for each frame of the animation.</summary>
    public float animSpeed = 0.1f;

    public WFClickableObject? left, right;

    /// <summary>The chosen destination.</summary>
    public int curr;
    public SoundClip? teleportSound;

    /// <summary>Stored, so that a trip on which the game was closed comes to its end.</summary>
    public bool animationIsPlaying;

    readonly OneRun trip;
    readonly WorkLock aboard;
    OwnedSound? ac;

    protected Teleporter() => (trip, aboard) = (new(this), new(this));

    /// <summary>Its children are the pictures of a trip.</summary>
    protected abstract Transform? Frames { get; }

    protected override void Started()
    {
        Touches.Hear(this, left, down: HandleLeftDown);
        Touches.Hear(this, right, down: HandleRightDown);
        Touches.Hear(this, teleporterClick, down: HandleTeleport);
        ac = new(this, teleportSound);
        DisableAllAnimation();
        SaveCare.Of(this).Settle(LandAtOnce).Refresh(_ => Choose(curr)).Refresh(_ => FinishTrip(), 0.1f);
    }

    void HandleLeftDown(object sender, Vector2 position) => Choose(curr - 1);

    void HandleRightDown(object sender, Vector2 position) => Choose(curr + 1);

    void Choose(int index)
    {
        var destinations = sprites!.Children;
        curr = index < 0 ? destinations.Count - 1 : index < destinations.Count ? index : 0;
        for (var i = 0; i < destinations.Count; i++) destinations[i].Object.First<SpriteDisplay>()!.Enabled = i == curr;
    }

    void HandleTeleport(object sender, Vector2 position)
    {
        if (animationIsPlaying)
        {
            trip.Stop();
            ac!.Stop();
            EndTrip();
        }
        else if (spacePodInteriorSock!.Count > 0)
        {
            trip.Start(PlayAnimation());
            ac!.Play();
        }
    }

    Steps PlayAnimation()
    {
        animationIsPlaying = true;
        foreach (var passenger in spacePodInteriorSock!.DraggablesList) aboard.Take(passenger.Physics.DraggableCollider);
        if (Frames.Live() is { } frames)
        {
            frames.Object.Active = true;
            SceneObject? shown = null;
            // The last one stays until the passenger is gone, who would look out once more while the room fades.
            foreach (var frame in frames.Children)
            {
                if (shown != null) shown.Active = false;
                shown = frame.Object;
                shown.Active = true;
                yield return animSpeed;
            }
        }
        if (InRoom.IsWatched(this))
        {
            // Nobody calls it off any more once its last picture is taken.
            aboard.Take(teleporterClick!.EventCollider);
            yield return Wait.Inner(WFCameraEffects.Freeze());
        }
        Arrive();
    }

    void FinishTrip()
    {
        if (animationIsPlaying && !trip.IsRunning) Arrive();
    }

    void LandAtOnce()
    {
        if (!trip.IsRunning) return;
        trip.Stop();
        ac!.Stop();
        ArriveBeforeSave();
    }

    void EndTrip()
    {
        animationIsPlaying = false;
        aboard.Release();
        DisableAllAnimation();
    }

    void DisableAllAnimation()
    {
        if (Frames.Live() is not { } frames) return;
        foreach (var frame in frames.Children) frame.Object.Active = false;
        frames.Object.Active = false;
    }

    protected virtual void ArriveBeforeSave() => Arrive();

    void Arrive()
    {
        if (!Transfer() || !InRoom.IsWatched(this)) return;
        sprites!.Children[curr].Object.FirstBelow<WFRoomNavigator>()?.ChangeRoom(true, false);
    }

    /// <summary>Brings the passenger to the chosen place; false when there is none.</summary>
    protected bool Transfer()
    {
        EndTrip();
        if (spacePodInteriorSock!.FirstChild.Live() is not { } passenger) return false;
        spacePodInteriorSock.DiscardAll();
        // A place that does not take somebody leaves nobody behind.
        if (sprites!.Children[curr].Object.FirstBelow<WFSocket>() is { } place && !place.Receive(passenger)) RoomHop.To(passenger.Object, place.WorldPosition, withCamera: false);
        return true;
    }
}
