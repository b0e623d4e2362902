/*
 * Lets the door drive the baking: its closing event reaches Shut, which starts the timed run if
 * there is something to bake. That run switches Glow, changes the timer picture at two marks on
 * the way and ends in Cook. Meanwhile Glow holds locks on the door and on the thing inside, so
 * that Cook still finds it there.
 */
using Wrenfold.Custom.FarmHouse;

namespace Wrenfold.Custom.Apartment;

/// <summary>Bakes what lies in it as soon as somebody shuts its door: food, or a mold.</summary>
public sealed class WFCApartmentOven : WFBehaviour
{
    const float ShutTime = 0.2f, PictureTime = 2, BakeTime = ShutTime + 2 * PictureTime;

    public SoundClip? workingSound;

    /// <summary>Glows while it bakes.</summary>
    public RObject ovenGlowR = new();
    public WFSocket? ovenSocket;

    /// <summary>One for each step of the timer.</summary>
    public Sprite[] timerSprites = [];
    public RObject timerSRR = new();

    /// <summary>The door.</summary>
    public RObject clickableObjectR = new();
    public bool isOpen;

    readonly WorkLock work;
    OwnedSound? aud;
    WorkRun? baking;

    public WFCApartmentOven() => work = new(this);

    WFDraggableObject? Inside => ovenSocket.Live()?.FirstChild.Live();

    protected override void Started()
    {
        aud = new(this, workingSound, loop: true);
        // Marks are shares of the whole time: of 4.2 seconds, the first picture comes at 0.2
        // (about 0.05) and the second at 2.2 (about 0.52).
        baking = new WorkRun(this, BakeTime, Glow, Cook).At(ShutTime / BakeTime, () => ShowTimer(0)).At((ShutTime + PictureTime) / BakeTime, () => ShowTimer(1));
        Glow(false);
        Sockets.Hear(this, ovenSocket, OvenSocket_OnReceivedObject);
        RefWait.When(this, JoinDoor, clickableObjectR);
    }

    void JoinDoor()
    {
        if (clickableObjectR.Target?.First<WFEDoor>() is not { } door) return;
        // The door's own state wins over the one kept here.
        isOpen = door.open;
        door.onOpening += Open;
        door.onClosing += Shut;
        AtEnd(() =>
        {
            door.onOpening -= Open;
            door.onClosing -= Shut;
        });
    }

    void OvenSocket_OnReceivedObject(object sender, WFDraggableObject thing)
    {
        if (!thing.Object.Has<WFEFoodItem>() && !IsMold(thing)) ovenSocket!.Discard(thing);
    }

    void Open(object sender) => isOpen = true;

    void Shut(object sender)
    {
        isOpen = false;
        // Cooked food doesn't start it again, but a mold does each time, and an empty oven stays
        // off.
        if (Inside is { } thing && (IsMold(thing) || thing.Object.First<WFEFoodItem>() is { isCooked: false })) baking!.Start();
    }

    static bool IsMold(WFDraggableObject thing) => thing.Object.Has<BiscuitMold>();

    void Glow(bool on)
    {
        aud!.Set(on);
        if (ovenGlowR.Target is { } glow) glow.Active = on;
        // Released first in both cases, so that locks from an earlier call don't linger.
        work.Release();
        if (on) work.Take(clickableObjectR.Target?.First<WFClickableObject>(), Inside?.Physics.DraggableCollider);
    }

    void ShowTimer(int step)
    {
        // With too few sprites the last picture simply stays.
        if (timerSRR.Target?.First<SpriteDisplay>() is { } timer && step < timerSprites.Length) timer.Sprite = timerSprites[step];
    }

    void Cook()
    {
        ShowTimer(2);
        if (Inside is not { } thing) return;
        if (thing.Object.First<WFEFoodItem>() is { } food) food.CookFood(withParticle: true);
        else thing.Object.First<BiscuitMold>()?.Bake();
    }
}
