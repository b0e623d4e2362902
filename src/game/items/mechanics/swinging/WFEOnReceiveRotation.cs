namespace Wrenfold.Custom;

/// <summary>
/// Swings in certain sockets, such as a hand, and on request under the finger. With whoever holds it in the tray it rests.
/// </summary>
public sealed class WFEOnReceiveRotation : WFInteractive
{
    public List<WFTagsDefinitions.SensitiveType> mySockets = [];

    /// <summary>From one end to the other, in degrees, and how long that takes.</summary>
    public float myAngle = 30, myDuration = 1;

    /// <summary>Seconds before every swing.</summary>
    public float myStartDelay;

    /// <summary>How long it swings on afterwards.</summary>
    public float myEndDelay;

    /// <summary>It also swings under the finger.</summary>
    public bool rotateOnHold;

    /// <summary>Heard as long as it swings.</summary>
    public SoundClip? mySound;
    public float myVolume = 1, myPitch = 1;
    [Unsaved] public WFAudioController? mySoundController;
    [Unsaved] public bool isRotating;
    [Unsaved] public ParticleEffect? ps;

    /// <summary>Who holds it, and who carries that one. The outermost is followed.</summary>
    [Unsaved] public WFECharacterController? character, characterParent;
    [Unsaved] public WFDraggableObject? draggable;

    readonly Swing swing;
    Routine? ending;
    WFECharacterController? followed;
    WFDraggableObject? holder;

    public WFEOnReceiveRotation() => swing = new(this);

    protected override void Started()
    {
        draggable = GetObject<WFDraggableObject>();
        ps = Object.FirstOwn<WFEInstantiateParticleSystem>()?.particleSys;
        if (mySound.Live() != null)
        {
            mySoundController = new OwnedSound(this, mySound, loop: true, volume: myVolume).Controller;
            if (mySoundController.Live() is { } sound) sound.Pitch = myPitch;
        }
        SaveCare.Of(this).Settle(Rest).Resume(GoOn);
        if (Object.Parent?.First<WFSocket>() is not { } socket) return;
        LocalRotation = 0;
        OnOverSocketRecieve(this, socket);
    }

    protected override void Removed()
    {
        base.Removed();
        SetCharacters(false);
    }

    protected override void SwitchedOff() => Stop();

    /// <summary>Whoever comes back into view with it swings it again.</summary>
    protected override void SwitchedOn()
    {
        if (character.Live()?.OwnedByMenu() == false) StartRotate();
    }

    public void StartRotate()
    {
        WFCDebugLogDisplayer.OwnPrinter("I STARTED ROTATING!!!");
        ending?.Stop();
        if (!Object.IsShown) return;
        isRotating = true;
        ps.Live()?.Play();
        swing.Start(LocalRotation, myAngle, myDuration, 1, myStartDelay, PlaySound);
    }

    public void StopRotate(float delay)
    {
        ps.Live()?.Stop();
        ending?.Stop();
        if (Object.IsShown) ending = Run(YStop(delay));
    }

    Steps YStop(float delay)
    {
        yield return delay;
        Stop();
    }

    void Stop()
    {
        if (isRotating) LocalRotation = 0;
        isRotating = false;
        mySoundController.Live()?.Stop();
        swing.Stop();
    }

    /// <summary>No save keeps it half turned.</summary>
    void Rest()
    {
        // A hand that let go because of the save has ended it.
        if (ending is { HasEnded: false }) Stop();
        if (!isRotating) return;
        swing.Stop();
        LocalRotation = 0;
    }

    void GoOn()
    {
        if (isRotating) StartRotate();
    }

    void PlaySound()
    {
        if (mySoundController.Live() is { IsPlaying: false } sound) sound.Play();
    }

    bool IsMine(WFSocket socket) => mySockets.Contains(socket.socketTag);

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        StopRotate(0);
        if (!IsMine(socket) || socket.Object.FirstAbove<WFECharacterMannequin>() != null) return;
        SetCharacters(true);
        if (mySoundController.Live() is { } sound) sound.is3D = true;
        if (character.Live()?.OwnedByMenu() != true) StartRotate();
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        if (!IsMine(socket)) return;
        SetCharacters(false);
        StopRotate(myEndDelay);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (!rotateOnHold) return;
        if (mySoundController.Live() is { } sound) sound.is3D = false;
        StartRotate();
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (isRotating && (draggable!.CurrentSocketParent is not { } socket || !IsMine(socket))) StopRotate(myEndDelay);
    }

    protected override void OnOverSocketUp(object sender, WFSocket socket)
    {
        if (isRotating && !IsMine(socket)) StopRotate(0);
    }

    void SetCharacters(bool on)
    {
        Follow(null);
        if (holder.Live() is { } last)
        {
            last.OnOverSocketRecieve -= HolderTaken;
            last.OnRemovedFromSocket -= HolderLeft;
        }
        (holder, character, characterParent) = (null, null, null);
        if (!on || Object.FirstAbove<WFECharacterController>() is not { Object.Parent: { } around } person) return;
        character = person;
        characterParent = around.FirstAbove<WFECharacterController>();
        Follow(characterParent.Live() ?? person);
        holder = person.DraggableObject;
        holder.OnOverSocketRecieve += HolderTaken;
        holder.OnRemovedFromSocket += HolderLeft;
    }

    void HolderTaken(object sender, WFSocket socket)
    {
        if (socket.Object.FirstAbove<WFECharacterController>() is not { } carrier) return;
        characterParent = carrier;
        Follow(carrier);
    }

    void HolderLeft(object sender, WFSocket socket)
    {
        if (socket.Object.FirstAbove<WFECharacterController>() == null) return;
        characterParent = null;
        Follow(character);
    }

    void Follow(WFECharacterController? person)
    {
        if (followed.Live() is { } last)
        {
            WFCDebugLogDisplayer.OwnPrinter($"RemoveListenersFromCharacter = {last}", this);
            last.onManualAddToMenu -= HandleCharacterStop;
            last.OnBecameInvisible -= HandleCharacterStop;
            last.OnBecameVisible -= HandleCharacterStart;
        }
        followed = person;
        if (person == null) return;
        WFCDebugLogDisplayer.OwnPrinter($"AddListenersToCharacter = {person}", this);
        person.onManualAddToMenu += HandleCharacterStop;
        person.OnBecameInvisible += HandleCharacterStop;
        person.OnBecameVisible += HandleCharacterStart;
    }

    void HandleCharacterStop(object sender) => StopRotate(0);

    void HandleCharacterStart(object sender) => StartRotate();
}
