namespace Wrenfold.Custom.FarmHouse;

/// <summary>Takes the milk of a full bucket into its tank, and fills a glass with it at a press.</summary>
public sealed class WFCFarmHouseMilkMachine : WFBehaviour
{
    const float EnoughToPour = 0.64f, FullTank = 0.99f, FillTime = 0.7f;

    public WFClickableObject? startButton;
    public WFSocket? bucketSucket, glassSocket;

    /// <summary>Scaled from 0 to 1 in height.</summary>
    public Transform? milkQuantity;
    public SoundClip? finishSound, pourMilk;
    public Vector2 bucketOffsetOnSocket = new(0.2f, -0.3f);

    readonly OneRun pouring;
    WorkRun? filling;
    WFDraggableObject? poured;

    public WFCFarmHouseMilkMachine() => pouring = new(this);

    float Tank
    {
        get => milkQuantity!.LocalScale.Y;
        set => milkQuantity!.LocalScale = new(1, value, 1);
    }

    protected override void Started()
    {
        if (bucketSucket.Live() is not { } place || glassSocket.Live() is not { } tap || milkQuantity.Live() == null) return;
        place.OnDraggableEnterOverMe += Pour;
        AtEnd(() =>
        {
            place.OnDraggableEnterOverMe -= Pour;
            EndPour();
        });
        SocketFilter.Refuse(this, tap, static thing => !thing.Name.Contains("Milk_0") && !thing.Name.Contains("cup_"));
        filling = new(this, FillTime, static _ => { }, FillBottle);
        Taps.Hear(this, startButton, Fill);
        SaveCare.Of(this).Settle(EndPour);
    }

    void Pour(object sender, WFDraggableObject bucket, Vector2 position)
    {
        if (pouring.IsRunning || MilkBucket.LevelOf(bucket) is not { } milk || milk.LocalScale.Y <= EnoughToPour || Tank >= 1) return;
        poured = bucket;
        pouring.Start(Pour(bucket, milk));
    }

    Steps Pour(WFDraggableObject bucket, Transform milk)
    {
        // The milk is the machine's from here on, whatever becomes of the bucket.
        Tank = 1;
        milk.LocalScale = new(1, MilkBucket.Empty, 1);
        bucket.lockPosition = true;
        bucket.WorldPosition = bucketSucket!.WorldPosition + bucketOffsetOnSocket;
        WFSoundManager.Instance?.Play(pourMilk, is3D: true, target: Transform);
        Glide.Angle(this, bucket.Object, 90, 0.5f);
        bucket.Object.FirstBelow<WFEInstantiateParticleSystem>()?.Play();
        yield return 1.1f;
        Glide.Angle(this, bucket.Object, 0, 0.5f);
        yield return 0.5f;
        EndPour();
    }

    /// <summary>Upright again and free.</summary>
    void EndPour()
    {
        var bucket = poured.Live();
        poured = null;
        pouring.Stop();
        if (bucket == null) return;
        Glide.Stop(this, bucket.Object);
        bucket.LocalRotation = 0;
        bucket.lockPosition = false;
    }

    void Fill()
    {
        if (filling!.IsRunning || Tank <= FullTank || Glass is not { } glass || glass.currentState == glass.foodSprites.Count - 1) return;
        Object.FirstBelow<WFEInstantiateParticleSystem>()?.Play();
        WFSoundManager.Instance?.Play(finishSound, is3D: true, target: Transform);
        Glide.Value(this, Tank, 0, height => Tank = height, FillTime, Ease.Linear);
        filling.Locks(glassSocket!.FirstChild!.Physics.DraggableCollider).Start();
        var states = glass.foodSprites.Count;
        Glide.Value(this, 0, states - 1, level => Show(glass, (int)level), FillTime, Ease.Linear);
    }

    WFEFoodItem? Glass => glassSocket.Live()?.FirstChild.Live()?.Object.First<WFEFoodItem>();

    void FillBottle()
    {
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
