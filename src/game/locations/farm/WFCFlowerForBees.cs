namespace Wrenfold.Custom.FarmHouse;

/// <summary>A flower that the bees visit. Then it bears a fruit, and when that is picked it blossoms again.</summary>
public sealed class WFCFlowerForBees : WFBehaviour
{
    const float Bud = 0.05f, Tilt = 4;

    public WFEInstantiateParticleSystem? partInst;

    /// <summary>Shown while it blossoms.</summary>
    public SpriteDisplay? flower;

    /// <summary>Where the fruit grows.</summary>
    public WFSocket? sock;
    [Unsaved] public bool hasBeenPollened;

    /// <summary>The pollen is there, and the fruit to come.</summary>
    bool isExpecting;

    readonly OneRun growing;
    readonly WorkLock unripe;
    WFClickSpawner? spawner;

    public WFCFlowerForBees() => (growing, unripe) = (new(this), new(this));

    public bool IsBlossoming => flower.Live() is { Enabled: true } && !growing.IsRunning;

    internal Vector2 Blossom => flower!.Transform.Position.Flat();

    protected override void Started()
    {
        spawner = Object.First<WFClickSpawner>();
        if (sock.Live() is not { } place) return;
        Sockets.Hear(this, place, PutBack, Picked);
        // Only the flower itself puts something there.
        SocketFilter.Refuse(this, place, static _ => true);
        SaveCare.Of(this).Settle(Settle).Refresh(_ => Settle());
    }

    /// <summary>With a ripe fruit, or in full blossom.</summary>
    void Settle()
    {
        growing.Stop();
        Glide.Stop(this);
        if (isExpecting) Bear();
        isExpecting = false;
        unripe.Release();
        hasBeenPollened = sock!.FirstChild.Live() != null;
        if (sock.FirstChild.Live() is { } fruit) fruit.Scale = Vector2.One;
        ShowBlossom(!hasBeenPollened);
    }

    void ShowBlossom(bool on)
    {
        flower!.Enabled = on;
        flower.Transform.LocalScale = new(on ? 1 : Bud);
        if (!on) flower.Transform.LocalAngles = default;
    }

    /// <summary>The game closes while the bees are on their way.</summary>
    internal void BearAtOnce()
    {
        StartPollenning();
        Settle();
    }

    public void StartPollenning()
    {
        if (hasBeenPollened) return;
        hasBeenPollened = isExpecting = true;
        partInst.Live()?.Play();
        growing.Start(GrowFruit());
    }

    Steps GrowFruit()
    {
        yield return 0.5f;
        var born = Bear();
        isExpecting = false;
        if (born is not { } fruit)
        {
            hasBeenPollened = false;
            yield break;
        }
        unripe.Take(fruit.Physics.DraggableCollider);
        fruit.Scale = new(Bud);
        Glide.Scale(this, flower!.Object, new(Bud), 0.7f, Ease.Linear);
        yield return 0.7f;
        ShowBlossom(false);
        Glide.Scale(this, fruit.Object, Vector2.One, 0.7f, Ease.Linear);
        yield return 0.7f;
        unripe.Release();
    }

    /// <summary>Without a sound: nobody has touched it.</summary>
    WFDraggableObject? Bear()
    {
        if (spawner.Live() is not { } tree || !tree.GenerateNewItem() || tree.SpawnedDraggable.Live() is not { } fruit) return null;
        sock!.Receive(fruit, fruit.ContainsSocketTag(sock.socketTag), false, null, true);
        return fruit;
    }

    /// <summary>Somebody only tapped it.</summary>
    void PutBack(object sender, WFDraggableObject fruit)
    {
        if (!isExpecting) Settle();
    }

    void Picked(object sender, WFDraggableObject fruit) => growing.Start(GrowFlower());

    Steps GrowFlower()
    {
        yield return 2;
        flower!.Enabled = true;
        Glide.Scale(this, flower.Object, Vector2.One, 1.3f, Ease.Linear);
        yield return 1.3f;
        Glide.Angle(this, flower.Object, Tilt, 0.3f, Ease.Linear);
        yield return 0.3f;
        hasBeenPollened = false;
    }
}
