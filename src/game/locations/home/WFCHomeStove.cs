/*
 * Notes what stands in the socket and, while the stove is on, runs YCook over the food there and
 * plays the particles and whistle of a teapot. Switching on, placing a thing and adding food to a
 * pan whose sockets are heard each start the cooking; switching off or taking something away stops
 * it. TakeNote and LeavePan keep receivedDraggable and the handlers on its inner sockets in step,
 * so a thing is noted before it is heated and forgotten only after its whistle has stopped.
 */
namespace Wrenfold.Custom.Home;

/// <summary>A stove with one place. It cooks the food in a pan piece by piece, and a teapot whistles on it.</summary>
public sealed class WFCHomeStove : WFBehaviour
{
    const string Teapot = "teapot";
    const float WhistleDelay = 0.2f, GrownSize = 0.99f;

    /// <summary>Seconds until the first piece is cooked.</summary>
    public float cookDelay;
    public RObject rStoveSocket = new();

    /// <summary>Shows while it is on.</summary>
    public SceneObject? onState;
    public SoundClip? turnOnSound, teapotWhistleSound;
    public bool isOn;

    readonly OneRun cooking;
    WFDraggableObject? receivedDraggable;
    List<WFSocket> receivedDraggableSockets = [];
    WFSocket? stoveSocket;
    WFClickableObject? clickable;
    OwnedSound? teapotAudioController;

    public WFCHomeStove() => cooking = new(this);

    protected override void Started()
    {
        teapotAudioController = new(this, teapotWhistleSound, loop: true);
        if (Fill(out clickable)) Touches.Hear(this, clickable, down: HandleOnPointerDown);
        stoveSocket = rStoveSocket.Target?.First<WFSocket>();
        if (stoveSocket.Live() is not { } place) return;
        Sockets.Hear(this, place, HandleOnReceivedObject, HandleOnRemovedObject);
        // What was left on it overnight still stands there.
        if (place.FirstChild is not { } left) return;
        // Noted even on a cold stove, because a later press finds the teapot through
        // receivedDraggable.
        TakeNote(left);
        if (!isOn) return;
        TurnOnTeapot(left);
        cooking.Start(YCook());
    }

    /// <summary>
    /// The sockets belong to the pan, which can outlive the stove; their events would go on calling
    /// its handlers.
    /// </summary>
    protected override void Removed() => LeavePan();

    void HandleOnPointerDown(object sender, Vector2 position)
    {
        isOn = !isOn;
        if (onState.Live() is { } shown) shown.Active = isOn;
        if (isOn)
        {
            WFSoundManager.Instance?.Play(turnOnSound, is3D: true, target: Transform);
            TurnOnTeapot(receivedDraggable);
            cooking.Start(YCook());
        }
        else
        {
            TurnOffTeapot(receivedDraggable);
            cooking.Stop();
        }
    }

    void HandleOnReceivedObject(object sender, WFDraggableObject draggable)
    {
        TakeNote(draggable);
        if (!isOn) return;
        TurnOnTeapot(draggable);
        cooking.Start(YCook());
    }

    /// <summary>Only on a hot stove it matters what is put into the pan later.</summary>
    void TakeNote(WFDraggableObject draggable)
    {
        // Lets go of the last pan first, so that no socket holds the same handler twice.
        LeavePan();
        receivedDraggable = draggable;
        receivedDraggableSockets = draggable.Object.AllBelow<WFSocket>();
        if (!isOn) return;
        foreach (var inPan in receivedDraggableSockets)
        {
            inPan.OnReceivedObject += HandleDraggableSocketsReceivedObject;
            inPan.OnRemovedObject += HandleDraggableSocketsRemovedObject;
        }
    }

    void LeavePan()
    {
        foreach (var inPan in receivedDraggableSockets)
        {
            if (inPan.Live() == null) continue;
            inPan.OnReceivedObject -= HandleDraggableSocketsReceivedObject;
            inPan.OnRemovedObject -= HandleDraggableSocketsRemovedObject;
        }
        receivedDraggableSockets = [];
        receivedDraggable = null;
    }

    void HandleOnRemovedObject(object sender, WFDraggableObject draggable)
    {
        // Must come before LeavePan, which sets receivedDraggable to null; the whistle would
        // otherwise go on.
        if (isOn) TurnOffTeapot(receivedDraggable);
        LeavePan();
        cooking.Stop();
    }

    void HandleDraggableSocketsReceivedObject(object sender, WFDraggableObject draggable)
    {
        Log.Info($"{sender} received: {draggable}");
        if (isOn) cooking.Start(YCook());
    }

    /// <summary>
    /// One piece taken out stops the run for those that remain too, until something starts it anew.
    /// </summary>
    void HandleDraggableSocketsRemovedObject(object sender, WFDraggableObject draggable) => cooking.Stop();

    /// <summary>
    /// Goes by the name, and case counts: "teapot_2" is one, "Teapot" is not.
    /// </summary>
    static WFDraggableObject? IsTeapot(WFDraggableObject? draggable) => draggable.Live() is { } pot && pot.Name.Contains(Teapot) ? pot : null;

    void TurnOnTeapot(WFDraggableObject? draggable)
    {
        if (IsTeapot(draggable) is not { } pot) return;
        pot.Object.FirstBelow<ParticleEffect>()?.Play();
        teapotAudioController!.Controller?.Play(WhistleDelay);
    }

    void TurnOffTeapot(WFDraggableObject? draggable)
    {
        if (IsTeapot(draggable) is not { } pot) return;
        pot.Object.FirstBelow<ParticleEffect>()?.Stop();
        teapotAudioController!.Stop();
    }

    /// <summary>One after the other, each as soon as it has grown.</summary>
    Steps YCook()
    {
        if (stoveSocket.Live() is not { } place) yield break;
        // The list is made once, before the delay, so food put in later needs a new Start.
        var dish = place.Object.AllBelow<WFEFoodItem>();
        yield return cookDelay;
        // A piece with a scale of 0.5 holds up those after it until it reaches 0.99; one that is
        // gone or has no sprites is not waited for.
        foreach (var food in dish)
        {
            while (food.Live()?.GetObject<WFDraggableObject>()?.Sprites is { } look && look.Scale.X < GrownSize) yield return Wait.Frame;
            food.Live()?.CookFood(withParticle: true);
        }
    }
}
