namespace Wrenfold.Extensions;

/// <summary>Burns until its switch is pressed again.</summary>
public sealed class WFEBurner : WFBehaviour
{
    const float ExplosionDelay = 3;

    /// <summary>Its place in a stand.</summary>
    public WFSocketTag underSocket = new();

    /// <summary>Has the pictures of both states, one of them enabled.</summary>
    public WFClickableObject? burnerSwitch;
    public SoundClip? onSound, fireLoopSound;
    public bool isOn;

    WFDraggableObject dho;
    OwnedSound? fireAc;
    Vector2 pressedAt;

    protected override void Started()
    {
        dho = Object.First<WFDraggableObject>()!;
        fireAc = new(this, fireLoopSound, loop: true);
        fireAc.Set(isOn);
        Touches.Hear(this, burnerSwitch, down: HandleTurningOnOff, drag: TakeAlong);
        Things.Hear(this, dho, gone: HandleOnDestroyEvent);
    }

    void HandleTurningOnOff(object sender, Vector2 position)
    {
        isOn = !isOn;
        pressedAt = position;
        WFSoundManager.Instance?.Play(onSound, is3D: true, target: Transform);
        fireAc?.Set(isOn);
        SwitchSprites();
        if (dho.CurrentSocketParent is not { } place || !place.HasTag(underSocket.socketTag) || Object.FirstAbove<WFEStand>() is not { } stand) return;
        if (!isOn) stand.CancelCalls();
        else if (stand.overSocket.Live() is { Count: > 0 }) stand.CallLater(nameof(WFEStand.Explode), ExplosionDelay);
    }

    /// <summary>The switch covers all of it: a finger that moves on carries the burner.</summary>
    void TakeAlong(object sender, Vector2 position)
    {
        if (Vector2.Distance(position, pressedAt) > WFDraggableObject.Roll) WFCameraManager.Instance?.SetDraggable(burnerSwitch, dho, position, whereItIs: true);
    }

    void SwitchSprites()
    {
        foreach (var look in burnerSwitch!.Object.AllBelow<SpriteDisplay>(inactiveToo: true)) look.Enabled = !look.Enabled;
    }

    void HandleOnDestroyEvent(object sender)
    {
        if (isOn) burnerSwitch.Live()?.SimulatePointerDown(WorldPosition);
    }
}
