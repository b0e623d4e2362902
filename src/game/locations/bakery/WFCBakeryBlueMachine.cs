namespace Wrenfold.Custom;

/// <summary>
/// One of two machines that shoot food to each other. It lies behind a door; a button shuts the doors, the lamps count, and
/// off it goes. Taken out there, it puts all lamps out.
/// </summary>
public sealed class WFCBakeryBlueMachine : WFBehaviour
{
    const float DoorStep = 0.1f, LampStep = 0.1f, BlinkStep = 0.2f, SqueezeTime = 0.3f, ShotTime = 0.1f;
    const float SqueezeWay = 0.3f, ShotWay = 1.5f;
    const int Blinks = 5;
    static readonly Vector2 squeezed = new(0.7f, 1.6f);

    public SoundClip? openDoor, closeDoor;

    /// <summary>Heard when the food leaves, and when it is ordered to.</summary>
    public SoundClip? elevatorSound, clickAnimationSound;

    /// <summary>The first count before a shot, the others tell that something has come.</summary>
    public SpriteDisplay?[] topLights = [], botLighs = [];

    /// <summary>With it the food is drawn in downwards.</summary>
    public WFEObjectAnimation? anim;

    /// <summary>While it is broken the button opens only the little door before the wires.</summary>
    public WFCBakeryWire? wire;
    public RComponent rBlueMachine = new();

    /// <summary>Open, or opening.</summary>
    public bool isOpen;
    public WFSocket? sock;

    /// <summary>Its children are its pictures, from the closed to the open one.</summary>
    public WFClickableObject? door;
    public WFEClickObjectAnimation? wiresDoor;

    WFClickableObject? click;
    readonly OneRun doorAnimation, topAnimation, botAnimation;
    readonly WorkLock work;
    StateGate inside = null!;

    public WFCBakeryBlueMachine() => (doorAnimation, topAnimation, botAnimation, work) = (new(this), new(this), new(this), new(this));

    WFCBakeryBlueMachine? Partner => rBlueMachine.GetTarget<WFCBakeryBlueMachine>().Live();

    int LastFrame => door.Live()?.NumOfChilds - 1 ?? 0;

    protected override void Started()
    {
        click = Object.FirstBelow<WFClickableObject>();
        if (click.Live() is not { } button || sock.Live() is not { } place || door.Live() is not { } leaf) return;
        Touches.Hear(this, button, down: Click_OnPointerDown);
        Touches.Hear(this, leaf, down: Door_OnPointerDown);
        Sockets.Hear(this, place, leave: Sock_OnRemovedObject);
        inside = new StateGate(this, isOpen).WhenOpen(place, place.Collider);
        SetLightsOff();
        foreach (var food in place.DraggablesList) PutBack(food);
        ShowDoor(isOpen ? LastFrame : 0);
        SaveCare.Of(this).Settle(HandleBeforeSave);
    }

    static void PutBack(WFDraggableObject food) => (food.LocalPosition, food.Scale) = (Vector2.Zero, Vector2.One);

    void Door_OnPointerDown(object sender, Vector2 position)
    {
        if (doorAnimation.IsRunning || topAnimation.IsRunning) return;
        WFSoundManager.Instance?.Play(isOpen ? closeDoor : openDoor);
        doorAnimation.Start(isOpen ? ClosingDoor() : OpeningDoor());
    }

    Steps OpeningDoor()
    {
        inside.Set(isOpen = true);
        for (var frame = 1; frame <= LastFrame; frame++)
        {
            ShowDoor(frame);
            yield return DoorStep;
        }
    }

    Steps ClosingDoor()
    {
        inside.Set(isOpen = false);
        for (var frame = LastFrame - 1; frame >= 0; frame--)
        {
            ShowDoor(frame);
            yield return DoorStep;
        }
    }

    public void StartClosing()
    {
        if (isOpen) doorAnimation.Start(ClosingDoor());
    }

    void ShowDoor(int frame)
    {
        if (door.Live() is not { } leaf) return;
        for (var i = 0; i < leaf.NumOfChilds; i++) leaf.Transform.Children[i].Object.Active = i == frame;
        // Behind a closed one nothing shows beside its glass, however it flies.
        if (sock.Live()?.Object.First<SortGroup>() is { } group)
            group.Window = frame == 0 && leaf.Transform.Children[0].Object.First<SpriteDisplay>() is { Sprite: { } glass } pane ? ClipWindow.Within(pane.Transform, glass) : null;
    }

    void Click_OnPointerDown(object sender, Vector2 position)
    {
        if (doorAnimation.IsRunning || topAnimation.IsRunning) return;
        if (wire.Live() is { isBroken: true })
        {
            if (wiresDoor.Live() is { index: 0 } flap) flap.PlayAnimation(true);
            return;
        }
        botAnimation.Stop();
        SetLightsOff();
        if (sock!.Count == 0) return;
        WFSoundManager.Instance?.Play(clickAnimationSound, is3D: true, target: Transform);
        work.Take(click, door);
        topAnimation.Start(TopLightAnimation());
    }

    Steps TopLightAnimation()
    {
        StartClosing();
        Partner?.StartClosing();
        foreach (var lamp in topLights)
        {
            if (lamp.Live() is { } lit) lit.Enabled = true;
            yield return LampStep;
        }
        yield return Wait.Inner(ScalingAnim(Partner));
    }

    Steps ScalingAnim(WFCBakeryBlueMachine? blueMachine)
    {
        anim.Live()?.PlayTheAnimation();
        var up = anim.Live() == null ? 1 : -1;
        var food = sock!.DraggablesList.ToArray();
        foreach (var item in food)
        {
            Glide.Scale(this, item.Object, squeezed, SqueezeTime, Ease.Linear);
            Glide.Place(this, item.Object, item.WorldPosition + new Vector2(0, SqueezeWay * up), SqueezeTime, Ease.Linear);
        }
        yield return SqueezeTime;
        foreach (var item in food)
            if (item.Live() != null) Glide.Place(this, item.Object, item.WorldPosition + new Vector2(0, (ShotWay - SqueezeWay) * up), ShotTime, Ease.Linear);
        yield return ShotTime;
        WFSoundManager.Instance?.Play(elevatorSound, is3D: true, target: Transform);
        Deliver(blueMachine);
        foreach (var item in food)
            if (item.CurrentSocketParent == blueMachine?.sock) blueMachine?.StartLightAnimation();
    }

    /// <summary>What waited over there makes room. Without a partner the food is where it was.</summary>
    void Deliver(WFCBakeryBlueMachine? blueMachine)
    {
        Glide.Stop(this);
        work.Release();
        blueMachine?.DiscardItems();
        foreach (var item in sock!.DraggablesList.ToArray())
        {
            PutBack(item);
            if (blueMachine == null) continue;
            sock.Remove(item);
            if (!blueMachine.ReceiveItem(item)) item.BeginDrop();
        }
    }

    public bool ReceiveItem(WFDraggableObject draggable)
    {
        if (sock.Live()?.Receive(draggable) != true) return false;
        PutBack(draggable);
        return true;
    }

    public void DiscardItems() => sock.Live()?.DiscardAll();

    public void StartLightAnimation() => botAnimation.Start(BotLightAnimation());

    Steps BotLightAnimation()
    {
        for (var blink = 0; blink < Blinks; blink++)
        {
            Light(botLighs, true);
            yield return BlinkStep;
            Light(botLighs, false);
            yield return BlinkStep;
        }
    }

    public void SetLightsOff()
    {
        Light(topLights, false);
        Light(botLighs, false);
    }

    static void Light(SpriteDisplay?[] lamps, bool lit)
    {
        foreach (var lamp in lamps)
            if (lamp.Live() is { } known) known.Enabled = lit;
    }

    void Sock_OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        topAnimation.Stop();
        botAnimation.Stop();
        work.Release();
        SetLightsOff();
        Partner?.SetLightsOff();
    }

    /// <summary>Food that is on its way has arrived, and a door stands where it was going.</summary>
    void HandleBeforeSave()
    {
        if (topAnimation.IsRunning)
        {
            topAnimation.Stop();
            Deliver(Partner);
            SetLightsOff();
        }
        doorAnimation.Stop();
        ShowDoor(isOpen ? LastFrame : 0);
    }
}
