/*
 * Started ties taps on the lid to the seat's collider, and the socket to the two sitter handlers.
 * Receiving somebody lights the lamps, closes the hand slots and schedules the sounds; removal
 * undoes all three. In between, a character's visibility events open the slots when it goes out of
 * sight and close them on its return.
 */
namespace Wrenfold.Custom;

/// <summary>A toilet that takes somebody while its lid is up. Whoever sits there has both hands free; a while later it flushes.</summary>
public sealed class WFCBakeryToilet : WFBehaviour
{
    const float FlushAfter = 3;

    /// <summary>Lit while somebody sits there.</summary>
    public SpriteDisplay? redButton1, redButton2;

    /// <summary>The lid.</summary>
    public WFClickableObject? wfc;
    public WFSocket? sock;
    public SoundClip? sound, flushSound;

    readonly ClosedSlots hands = new();

    protected override void Started()
    {
        Light(false);
        Taps.Hear(this, wfc, Wfc_OnPointerDown);
        AtEnd(hands.Open);
        WhileHeld.In(this, sock, Sock_OnReceivedObject, Sock_OnRemovedObject);
    }

    /// <summary>A lid that still moves takes no notice of a tap, and then the seat must not either.</summary>
    void Wfc_OnPointerDown()
    {
        // The seat copies the lid's isInOriginalState, so the two stay in step however often it is
        // tapped. Only a lid without that animation flips the collider, from enabled to disabled
        // and back.
        if (sock.Live()?.Collider is { } seat) seat.Enabled = wfc!.Object.First<WFEClickObjectAnimation>()?.isInOriginalState ?? !seat.Enabled;
    }

    void Sock_OnReceivedObject(WFDraggableObject draggable)
    {
        Light(true);
        if (draggable.Object.First<WFECharacterController>() is { } character)
        {
            CloseHands(character);
            // Both handlers are taken off again in Sock_OnRemovedObject, so a character that has
            // left no longer changes the slots.
            character.OnBecameVisible += CharController_OnBecameVisible;
            character.OnBecameInvisible += CharController_OnBecameInvisible;
        }
        CancelCalls(nameof(PlaySounds));
        CallLater(nameof(PlaySounds), Chance.Int(2, 10));
    }

    void Sock_OnRemovedObject(WFDraggableObject draggable)
    {
        Light(false);
        CancelCalls(nameof(PlaySounds));
        hands.Open();
        if (draggable.Object.First<WFECharacterController>() is not { } character) return;
        character.OnBecameVisible -= CharController_OnBecameVisible;
        character.OnBecameInvisible -= CharController_OnBecameInvisible;
    }

    void CharController_OnBecameInvisible(object sender) => hands.Open();

    void CharController_OnBecameVisible(object sender)
    {
        if (sender is WFECharacterController character) CloseHands(character);
    }

    void CloseHands(WFECharacterController character)
    {
        // Lets go of slots closed earlier, so a repeated call does not add to them.
        hands.Open();
        hands.Close(character.socketData.leftHand, character.socketData.rightHand);
    }

    void PlaySounds()
    {
        if (sock.Live()?.FirstPresent == null) return;
        WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform);
        // Requested together with the first sound; the delay makes it follow three seconds later.
        WFSoundManager.Instance?.Play(flushSound, delay: FlushAfter, is3D: true, target: Transform);
    }

    void Light(bool lit)
    {
        foreach (var lamp in (ReadOnlySpan<SpriteDisplay?>)[redButton1, redButton2])
            if (lamp.Live() is { } known) known.Enabled = lit;
    }
}
