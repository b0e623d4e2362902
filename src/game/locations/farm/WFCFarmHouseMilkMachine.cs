/*
 * Moves milk from a bucket to a tank and on to a glass, with the height scale of milkQuantity as
 * the record of the tank's level. A bucket brought over bucketSucket starts the pouring run, which
 * tilts it, shifts the level frame by frame and closes through EndPour. EndPour is also handed to
 * AtEnd and SaveCare, so a pour cut short still settles. A press on startButton needs a nearly
 * full tank and a glass that is not full; two glides then show the filling, and FillBottle writes
 * its result.
 */
namespace Wrenfold.Custom.FarmHouse;

/// <summary>Takes the milk of a full bucket into its tank, and fills a glass with it at a press.</summary>
public sealed class WFCFarmHouseMilkMachine : WFBehaviour
{
    const float EnoughToPour = 0.64f, FullTank = 0.99f, FillTime = 0.7f, TiltTime = 0.5f, FlowTime = 0.6f;

    public WFClickableObject? startButton;
    public WFSocket? bucketSucket, glassSocket;

    /// <summary>Scaled from 0 to 1 in height.</summary>
    public Transform? milkQuantity;
    public SoundClip? finishSound, pourMilk;
    public Vector2 bucketOffsetOnSocket = new(0.2f, -0.3f);

    readonly OneRun pouring;
    WorkRun? filling;
    WFDraggableObject? poured;

    /// <summary>Its milk, until all of that is in the tank.</summary>
    Transform? flowing;

    public WFCFarmHouseMilkMachine() => pouring = new(this);

    float Tank
    {
        get => milkQuantity!.LocalScale.Y;
        set => milkQuantity!.LocalScale = new(1, value, 1);
    }

    protected override void Started()
    {
        if (bucketSucket.Live() is not { } place || glassSocket.Live() is not { } tap || milkQuantity.Live() == null) return;
        Sockets.HearOver(this, place, enter: Pour);
        AtEnd(EndPour);
        SocketFilter.Refuse(this, tap, static thing => !thing.Name.Contains("Milk_0") && !thing.Name.Contains("cup_"));
        filling = new(this, FillTime, static _ => { }, FillBottle);
        Taps.Hear(this, startButton, Fill);
        SaveCare.Of(this).Settle(EndPour);
    }

    void Pour(object sender, WFDraggableObject bucket, Vector2 position)
    {
        // A bucket at 0.64 or lower is ignored, and so is one that comes while a pour runs or the
        // tank stands at 1.
        if (pouring.IsRunning || MilkBucket.LevelOf(bucket) is not { } milk || milk.LocalScale.Y <= EnoughToPour || Tank >= 1) return;
        poured = bucket;
        pouring.Start(Pour(bucket, milk));
    }

    Steps Pour(WFDraggableObject bucket, Transform milk)
    {
        flowing = milk;
        bucket.lockPosition = true;
        bucket.WorldPosition = bucketSucket!.WorldPosition + bucketOffsetOnSocket;
        WFSoundManager.Instance?.Play(pourMilk, is3D: true, target: Transform);
        Glide.Angle(this, bucket.Object, 90, TiltTime);
        bucket.Object.FirstBelow<WFEInstantiateParticleSystem>()?.Play();
        // The loop lasts 1.1 seconds, but the share is negative for the first 0.5, so Flow changes
        // nothing while the bucket tilts; at 0.8 seconds the share is 0.5.
        for (var time = 0f; time < TiltTime + FlowTime; time += Clock.FrameTime)
        {
            if (!bucket.IsMoving && !bucket.HaveASocketParent()) Hang(bucket);
            Flow(milk, (time - TiltTime) / FlowTime);
            yield return Wait.Frame;
        }
        Flow(milk, 1);
        flowing = null;
        Glide.Angle(this, bucket.Object, 0, TiltTime);
        yield return TiltTime;
        EndPour();
    }

    /// <summary>Let go of before it is empty, it stays where it pours.</summary>
    void Hang(WFDraggableObject bucket)
    {
        // The socket is opened for one item just for this, and EndPour closes it again. The angle
        // is read before Receive and written back after it, so the tilt goes on from where it was.
        var (place, angle) = (bucketSucket!, bucket.LocalRotation);
        place.maxAcceptedItems = 1;
        place.Receive(bucket, bucket.ContainsSocketTag(place.socketTag), false, null, true);
        (bucket.LocalPosition, bucket.LocalRotation) = (bucketOffsetOnSocket, angle);
    }

    /// <summary>Out of the bucket and into the tank.</summary>
    void Flow(Transform milk, float share)
    {
        // The tank can only rise here and the bucket only sink: milk at 0.7 stays there at a share
        // of 0.2, and drops to 0.5 at a share of 0.5.
        Tank = MathF.Max(Tank, share);
        milk.LocalScale = new(1, Math.Clamp(1 - share, MilkBucket.Empty, milk.LocalScale.Y), 1);
    }

    /// <summary>Empty, upright again and free.</summary>
    void EndPour()
    {
        // Both fields are taken and cleared first, so a second call finds no bucket and returns
        // early. If flowing was still set, the pour was cut short, and Flow finishes it at once.
        var (bucket, milk) = (poured.Live(), flowing.Live());
        (poured, flowing) = (null, null);
        pouring.Stop();
        if (bucket == null) return;
        if (milk != null && milkQuantity.Live() != null) Flow(milk, 1);
        Glide.Stop(this, bucket.Object);
        bucket.LocalRotation = 0;
        bucket.lockPosition = false;
        if (bucketSucket.Live() is not { } place) return;
        // A finger may have taken it down again.
        if (place.Count > 0) place.Discard(bucket);
        place.maxAcceptedItems = 0;
    }

    void Fill()
    {
        if (filling!.IsRunning || Tank <= FullTank || Glass is not { } glass || glass.currentState == glass.foodSprites.Count - 1) return;
        Object.FirstBelow<WFEInstantiateParticleSystem>()?.Play();
        WFSoundManager.Instance?.Play(finishSound, is3D: true, target: Transform);
        Glide.Value(this, Tank, 0, height => Tank = height, FillTime, Ease.Linear);
        filling.Locks(glassSocket!.FirstChild!.Physics.DraggableCollider).Start();
        var states = glass.foodSprites.Count;
        // The cast drops the fraction: with four pictures the level runs from 0 to 3, and the last
        // picture shows only at the very end.
        Glide.Value(this, 0, states - 1, level => Show(glass, (int)level), FillTime, Ease.Linear);
    }

    WFEFoodItem? Glass => glassSocket.Live()?.FirstChild.Live()?.Object.First<WFEFoodItem>();

    void FillBottle()
    {
        // The glides stop first, so that none of them writes over the final values.
        Glide.Stop(this);
        Tank = 0;
        if (Glass is { } glass) Show(glass, glass.foodSprites.Count - 1);
    }

    static void Show(WFEFoodItem glass, int state)
    {
        glass.currentState = state;
        glass.UpdateSprite();
    }
}
