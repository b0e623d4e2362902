using Wrenfold.Custom.FarmHouse;

namespace Wrenfold.Custom.Home;

/// <summary>
/// The switch of an oven. What is inside bakes behind a locked door, and then the oven goes off by itself. Closed in the
/// middle of it, the game finds everything baked on the next morning.
/// </summary>
public sealed class WFCHomeOvenButton : WFBehaviour
{
    const float BakingTime = 4;

    public RObject rOvenLights = new(), rOvenDoor = new();
    public WFSocket? ovenSocket;
    public SoundClip? ovenSound;

    /// <summary>The heat that comes out when the door is opened after baking.</summary>
    public WFEInstantiateParticleSystem? heatParticle;
    public bool isOn, isCooked;

    readonly WorkLock shutIn;
    readonly OneRun baking;
    WFClickableObject? buttonClickable, ovenDoorClickable;
    SceneObject? ovenLights;
    WFEClickObjectAnimation? ovenDoorAnimation;
    readonly List<WFDraggableObject> draggablesInOven = [];
    OwnedSound? audioSource;

    public WFCHomeOvenButton() => (shutIn, baking) = (new(this), new(this));

    protected override void Started()
    {
        ovenLights = rOvenLights.Target;
        audioSource = new(this, ovenSound, loop: true);
        if (Fill(out buttonClickable)) Touches.Hear(this, buttonClickable, down: HandleButtonOnPointerDown);
        if (rOvenDoor.Target is { } front)
        {
            ovenDoorClickable = front.First<WFClickableObject>();
            ovenDoorAnimation = front.First<WFEClickObjectAnimation>();
        }
        Touches.Hear(this, ovenDoorClickable, down: HandleDoorOnPointerDown);
        FrameEnds.Hear(this, ovenDoorAnimation, last: HandleDoorOpen, first: HandleDoorShut);
        if (ovenSocket.Live() is { } inside)
        {
            Sockets.Hear(this, inside, HandleReceived, (_, _) => LockInside());
            SocketFilter.Refuse(this, inside, _ => isOn);
        }
        SaveCare.Of(this).Settle(FinishBaking).Refresh(_ => LockInside());
    }

    /// <summary>Several muffins stand side by side. For what is put before the closed door it opens.</summary>
    void HandleReceived(object sender, WFDraggableObject draggable)
    {
        ovenSocket!.SortCharacters();
        if (ovenDoorAnimation.Live() is { index: 0, isPlaying: false } door) door.PlayAnimation(true);
    }

    void HandleButtonOnPointerDown(object sender, Vector2 position)
    {
        if (isOn) TurnOff();
        else TurnOn();
    }

    public void TurnOn()
    {
        isOn = true;
        ovenDoorAnimation.Shut();
        if (ovenDoorAnimation.Live() is { } door) door.Enabled = false;
        if (ovenLights.Live() is { } light) light.Active = true;
        audioSource!.Set(true);
        if (ovenSocket.Live() is not { } inside) return;
        draggablesInOven.Clear();
        draggablesInOven.AddRange(inside.DraggablesList);
        if (draggablesInOven.Count > 0) baking.Start(StartCooking());
        else TurnOff();
    }

    public void TurnOff()
    {
        isOn = false;
        if (ovenDoorAnimation.Live() is { } door) door.Enabled = true;
        if (ovenLights.Live() is { } light) light.Active = false;
        audioSource!.Set(false);
    }

    Steps StartCooking()
    {
        yield return BakingTime;
        Bake();
    }

    void Bake()
    {
        foreach (var dish in draggablesInOven)
        {
            if (ovenSocket.Live()?.DraggablesList.Contains(dish) != true) continue;
            foreach (var food in dish.Object.AllBelow<WFEFoodItem>()) food.CookFood(withParticle: false);
            dish.Object.First<BiscuitMold>()?.Bake();
        }
        isCooked = true;
        TurnOff();
    }

    void FinishBaking()
    {
        if (!isOn) return;
        baking.Stop();
        Bake();
    }

    void HandleDoorOnPointerDown(object sender, Vector2 position)
    {
        if (!isCooked || isOn || ovenDoorAnimation.Live() is not { index: 1 }) return;
        heatParticle.Live()?.Play();
        isCooked = false;
    }

    void HandleDoorShut(object sender) => LockInside();

    void HandleDoorOpen(object sender) => shutIn.Release();

    /// <summary>Nobody reaches through a closed door, which has gone past its first frame when it tells of that.</summary>
    void LockInside()
    {
        shutIn.Release();
        if (ovenDoorAnimation.Live() is not { index: <= 0 } || ovenSocket.Live() is not { } inside) return;
        foreach (var dish in inside.DraggablesList) shutIn.Take(dish.Physics.DraggableCollider);
    }
}
