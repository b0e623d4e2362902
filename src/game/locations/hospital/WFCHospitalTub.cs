namespace Wrenfold.Custom.Hospital;

/// <summary>
/// Water to sit in. Bathers drop what they hold and carry, and take nothing until they are out again; a duck stays with them in
/// the water. A tap on that splashes.
/// </summary>
public sealed class WFCHospitalTub : WFBehaviour
{
    static readonly NameWords ducks = new(["duck"], ignoreCase: true);

    /// <summary>Where one bathes, and where ducks swim.</summary>
    public WFSocket? socket, duckSocket;

    /// <summary>The water.</summary>
    public WFClickableObject? click;

    /// <summary>How high that stands above the bathing place.</summary>
    public float waterLevel;
    public SoundClip? sound;

    readonly Dictionary<WFDraggableObject, ClosedSlots> bathers = [];
    WFEInstantiateParticleSystem? particle;
    int order;

    protected override void Started()
    {
        FillFromCildren(out particle);
        if (socket.Live() is not { } place) return;
        order = place.SortingOrder;
        foreach (var bather in place.DraggablesList.ToArray()) Undress(bather);
        Sockets.Hear(this, place, (_, thing) => HandleAdd(thing), (_, thing) => HandleRemove(thing));
        AtEnd(() =>
        {
            foreach (var slots in bathers.Values) slots.Open();
        });
        Touches.Hear(this, click, down: (_, at) => AddSplash(at, muted: false));
    }

    void HandleAdd(WFDraggableObject thing)
    {
        if (Undress(thing)) AddSplash(new(thing.WorldPositionX, socket!.WorldPositionY + waterLevel), muted: true);
    }

    void HandleRemove(WFDraggableObject thing)
    {
        if (bathers.Remove(thing, out var slots)) slots.Open();
    }

    bool Undress(WFDraggableObject thing)
    {
        if (thing.Object.First<WFECharacterController>() is not { socketData: var body }) return false;
        var held = (WFSocket?[])[body.leftHand, body.rightHand];
        var swimming = held.SelectMany(static hand => hand.Live()?.DraggablesList ?? []).Where(static toy => ducks.FindIn(toy.Name)).ToArray();
        if (!bathers.TryGetValue(thing, out var slots)) slots = bathers[thing] = new();
        slots.Close(body.leftHand, body.rightHand, body.accesory);
        foreach (var duck in swimming) duckSocket.Live()?.Receive(duck);
        return true;
    }

    void AddSplash(Vector2 place, bool muted)
    {
        if (particle.Live() is not { } drops || drops.particleSys.Live() is not { } splash) return;
        splash.Transform.Position = place.At(0);
        WFUtilities.QuickSort(drops.Object.First<SortGroup>(), order);
        splash.Play();
        if (!muted) WFSoundManager.Instance?.Play(sound);
    }
}
