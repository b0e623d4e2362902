namespace Wrenfold.Custom;

/// <summary>A hanging seat. Whoever sits in it swings, and needs both hands to hold on.</summary>
public sealed class WFCHomeSwingSeat : WFBehaviour
{
    public Transform? myObject;
    public WFSocket? mySocket;

    /// <summary>How far it swings to each side, and the seconds from one side to the other.</summary>
    public float myAngle = 30, myDuration = 1;
    public SoundClip? sound;

    readonly ClosedSlots hands = new();
    WFECharacterController? character;
    OwnedSound? soundController;
    Swing? swing;
    WhileHeld? sitting;

    protected override void Started()
    {
        if (myObject.Live() is not { } seat) return;
        soundController = new(this, sound, loop: true);
        swing = new(this, seat);
        sitting = WhileHeld.In(this, mySocket, ReceiveCharacter, _ => RemoveCharacter());
        SaveCare.Of(this).Settle(Stop).Resume(SwingOn).Refresh(_ => SwingOn());
    }

    protected override void Removed()
    {
        hands.Open();
        if (character.Live() is { } left) left.OnBecameVisible -= StandUpright;
    }

    void SwingOn()
    {
        if (sitting?.Thing.Live() == null) return;
        soundController!.Set(true);
        swing!.Start(0, 2 * myAngle, myDuration, 1, 0);
    }

    void Stop()
    {
        swing!.Stop();
        soundController!.Stop();
        if (myObject.Live() is { } seat) seat.LocalAngles = Vector3.Zero;
    }

    void ReceiveCharacter(WFDraggableObject thing)
    {
        SwingOn();
        if (thing.Object.First<WFECharacterController>() is not { } sitter) return;
        character = sitter;
        sitter.OnBecameVisible += StandUpright;
        hands.Close(sitter.socketData.leftHand, sitter.socketData.rightHand);
    }

    void RemoveCharacter()
    {
        Stop();
        hands.Open();
        if (character.Live() is { } left) left.OnBecameVisible -= StandUpright;
        character = null;
    }

    /// <summary>Back from the tray.</summary>
    void StandUpright(object sender) => ((WFBehaviour)sender).LocalRotation = 0;
}
