namespace Wrenfold.Custom;

/// <summary>
/// A crane that the child steers: a stick moves it along its rail, a button lets it grab. What it carries to the chute comes out
/// as a prize in another room.
/// </summary>
public sealed class WFCFrimble1ClawMachine : WFBehaviour
{
    public Joystick joystick = new();
    public TakeButton takeButton = new();
    public Claw claw = new();
    public Output output = new();

    /// <summary>What can be won.</summary>
    public Sprite[] itemSprites = [];
    [Unsaved] public WFCFrimble1ClawMachineItem[] clawMachineItems = [];
    [Unsaved] public float pointerDownPositionX;

    public Sprite[] ItemSprites => itemSprites;
    public Sprite? RandomItemSprite => itemSprites.Length > 0 ? Chance.Pick(itemSprites) : null;
    public WFClickSpawner? Spawner => output.Spawner;

    protected override void Started()
    {
        ShutIn();
        claw.Init();
        joystick.Init();
        Touches.Hear(this, joystick.Clickable, down: Joystick_OnPointerDown, hold: Joystick_OnPointerHold, up: Joystick_OnPointerUp);
        Taps.Hear(this, takeButton.Clickable, claw.StartPush);
        SaveCare.Of(this).Settle(Rest).Refresh(_ => AfterLoad());
        AtEnd(output.Destroy);
    }

    protected override void Frame() => claw.Update();

    /// <summary>Nothing behind the glass meets anything before it.</summary>
    void ShutIn()
    {
        foreach (var collider in Object.AllBelow<Collider>(inactiveToo: true))
        {
            collider.MeetsItsLikeAlone = true;
            if (!claw.colliders.Contains(collider)) claw.PassThrough(collider);
        }
    }

    void AfterLoad()
    {
        output.Init();
        ResetMachine();
    }

    /// <summary>Each toy lies where it lay in the morning.</summary>
    void Rest()
    {
        claw.Rest();
        foreach (var item in clawMachineItems)
            if (item.Live() != null) item.WorldPosition = item.defaultPosition;
    }

    public void ResetMachine()
    {
        claw.Rest();
        claw.Init();
        clawMachineItems = [.. Scenes.All<WFCFrimble1ClawMachineItem>()];
        foreach (var item in clawMachineItems)
        {
            item.Disable();
            item.Reset();
            item.Enable();
        }
    }

    void Joystick_OnPointerDown(object sender, Vector2 position) => pointerDownPositionX = position.X;

    void Joystick_OnPointerUp(object sender, Vector2 position) => joystick.ResetRotation();

    void Joystick_OnPointerHold(object sender, Vector2 position)
    {
        var way = position.X - pointerDownPositionX;
        joystick.SetRotation(-way);
        claw.MoveBy(way);
    }
}
