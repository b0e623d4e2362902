using Wrenfold.Custom.FarmHouse;

namespace Wrenfold.Custom;

/// <summary>
/// Lights the oven. What lies in it is baked in five seconds; then the fire goes out, and the first look through the door lets
/// out the heat. While it burns, the door stays shut.
/// </summary>
public sealed class WFCFarmHouseOvenButton : WFBehaviour
{
    const float BakingTime = 5;

    public WFSocket? stoveSocket;
    public RComponent rdoorClickable = new();
    public WFEInstantiateParticleSystem? heatParticle;

    /// <summary>A bake is over, and nobody has opened since.</summary>
    public bool hasCooked;
    [Unsaved] public bool isOn;

    readonly WorkLock doorLock;
    WorkRun? baking;
    SpriteDisplay? buttonSpriteRenderer, fireSpriteRenderer;
    WFEClickObjectAnimation? doorClickObjectAnimation;
    WFDraggableObject? stoveChildDraggable;

    public WFCFarmHouseOvenButton() => doorLock = new(this);

    protected override void Started()
    {
        Fill(out buttonSpriteRenderer);
        fireSpriteRenderer = Transform.Children[0].Object.FirstBelow<SpriteDisplay>(inactiveToo: true);
        Fill<WFClickableObject>(out var button);
        baking = new WorkRun(this, BakingTime, static _ => { }, Bake).Locks(button!.EventCollider);
        Taps.Hear(this, button, Toggle);
        SaveCare.Of(this).Settle(TurnOff);
        RefWait.When(this, JoinDoor, rdoorClickable);
        TurnOff();
    }

    void JoinDoor()
    {
        var frames = rdoorClickable.GetTarget<WFClickableObject>()!.Object.First<WFEClickObjectAnimation>()!;
        doorClickObjectAnimation = frames;
        FrameEnds.Hear(this, frames, last: LetOutHeat);
        // The first area of the door is that of the shut one, which hides what lies in the oven.
        new StateGate(this).WhenOpen(stoveSocket, stoveSocket!.Collider).WhenShut(frames.Object.First<Collider>()).Follow(frames);
    }

    void LetOutHeat(object sender)
    {
        if (!hasCooked) return;
        hasCooked = false;
        heatParticle.Live()?.Play();
    }

    void Toggle()
    {
        if (isOn) TurnOff();
        else TurnOn();
    }

    public void TurnOn()
    {
        if (doorClickObjectAnimation.Live() is { } door)
        {
            door.Shut();
            foreach (var area in door.Object.All<Collider>()) doorLock.Take(area);
        }
        Show(true);
        if (stoveSocket!.FirstChild.Live() is { } inside) StartCook(inside);
    }

    public void StartCook(WFDraggableObject draggable)
    {
        stoveChildDraggable = draggable;
        baking!.Start();
    }

    public void TurnOff()
    {
        doorLock.Release();
        Show(false);
    }

    void Show(bool on)
    {
        isOn = on;
        fireSpriteRenderer!.Object.Active = on;
        buttonSpriteRenderer!.MirrorX = on;
    }

    void Bake()
    {
        if (stoveChildDraggable.Live() is { } baked)
        {
            foreach (var food in baked.Object.AllBelow<WFEFoodItem>()) food.CookFood(false);
            baked.Object.First<BiscuitMold>()?.Bake();
            hasCooked = true;
        }
        TurnOff();
    }
}
