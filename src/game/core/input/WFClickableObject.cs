namespace Wrenfold.Core;

/// <summary>
/// The input object of what is tapped or held but never picked up. As part of the background it waits a moment,
/// since a finger that moves off wants to pan the camera.
/// </summary>
public class WFClickableObject : IRequireOrderAndLayerUpdate, IInput
{
    const float Deferral = 0.25f;

    /// <summary>The tip of a small finger rolls this far in a press; whatever goes further is a swipe.</summary>
    internal const float Roll = 0.3f;

    /// <summary>A pressed part of the background tells of slow movements only.</summary>
    const float SlowDrag = 0.01f;

    enum Touch { None, Landed, Pressed, Swipe }

    public event DelegatePosition? OnPointerDown;
    public event DelegatePosition? OnPointerUp;
    public event DelegatePosition? OnPointerHold;
    public event DelegatePosition? OnPointerDrag;

    /// <summary>A finger slides over it that means what lies behind: by how much.</summary>
    public event Action<Vector2>? OnSwipe;

    public SoundClip? pointerDownSound;
    public float pointerDownSoundvolume = 1;
    public SoundClip? pointerUpSound;
    public float pointerUpSoundvolume = 1;
    public SoundClip? pointerHoldSound;
    public float pointerHoldSoundvolume = 1;
    public bool actAsBackground = true;

    /// <summary>A part of the background in a list: whoever rests on it may still want to scroll, so the press comes as the finger goes.</summary>
    public bool waitsForRelease;

    /// <summary>A hand that rests on it stops nobody: whoever comes last is followed.</summary>
    [Unsaved] public bool takesNewestFinger;

    Touch touch;
    Vector2 pointerPosition, startPos;
    float lastTime;
    WFAudioController? pointerHoldController;
    Collider? eventCollider;
    PhysicsBody? clickableBody;
    int pDownID = WFAudioController.NeverPlayed, pUpID = WFAudioController.NeverPlayed;
    ContentMachine? stateMachine;

    internal bool IsPressed => touch == Touch.Pressed;

    /// <summary>A finger is still on it that means what lies behind.</summary>
    internal bool IsSwiped => touch == Touch.Swipe;

    public Vector2 PointerPosition => pointerPosition;
    public Collider? EventCollider => eventCollider.Live() ?? (eventCollider = Object.First<Collider>());
    public PhysicsBody? ClickableBody => clickableBody.Live() ?? (clickableBody = Object.First<PhysicsBody>());

    /// <summary>The looping sound while a finger rubs the object; none without a clip.</summary>
    public WFAudioController? PointerHoldController
    {
        get
        {
            if (pointerHoldController.Live() is { } known) return known;
            if (pointerHoldSound.Live() == null || WFSoundManager.Instance is not { } sounds) return null;
            if (sounds.AllocForCustomUse(pointerHoldSound, true, true, Transform) is not { } made) return null;
            pointerHoldController = made;
            made.LockZToCamera = true;
            made.is3D = true;
            made.Loop = true;
            return made;
        }
    }

    protected override void Created() => stateMachine = Object.First<ContentMachine>();

    /// <summary>The finger forgets what is hidden, and no release follows.</summary>
    protected override void SwitchedOff() => Forget();

    /// <summary>No finger is there any more. What was pressed is released where the finger was last.</summary>
    internal void Forget()
    {
        if (touch == Touch.Pressed) PointerUp(pointerPosition);
        touch = Touch.None;
    }

    public virtual void PointerDown(Vector2 position)
    {
        if (actAsBackground && !Object.AllBelow<Grip>().Exists(grip => grip.IsUnder(position)))
        {
            touch = Touch.Landed;
            startPos = position;
            lastTime = Clock.Now + Deferral;
            return;
        }
        Press(position);
    }

    void Press(Vector2 position)
    {
        touch = Touch.Pressed;
        pointerPosition = position;
        PlayOnce(pointerDownSound, pointerDownSoundvolume, ref pDownID);
        if (PointerHoldController is { IsPlaying: false } rubbing)
        {
            rubbing.Volume = 1;
            rubbing.Play();
        }
        SimulatePointerDown(position);
    }

    public virtual void PointerUp(Vector2 position)
    {
        // Lifted before the wait was over: the press comes now, where the finger landed.
        if (touch == Touch.Landed && Vector2.Distance(position, startPos) <= Roll) Press(startPos);
        var wasPressed = touch == Touch.Pressed;
        touch = Touch.None;
        if (!wasPressed) return;
        pointerPosition = position;
        PlayOnce(pointerUpSound, pointerUpSoundvolume, ref pUpID);
        pointerHoldController.Live()?.Stop();
        SimulatePointerUp(position);
    }

    public virtual bool PointerHold(Vector2 position, int pointerIndex)
    {
        if (touch == Touch.Landed)
        {
            var (way, roll) = (Vector2.Distance(position, startPos), waitsForRelease || Clock.Now < lastTime ? Roll : WFDraggableObject.Roll);
            // A quick finger has gone far beyond by now, and that belongs to the swipe.
            if (way > roll) (touch, pointerPosition) = (Touch.Swipe, Vector2.Lerp(startPos, position, roll / way));
            else
            {
                if (!waitsForRelease && Clock.Now >= lastTime) Press(position);
                return true;
            }
        }
        if (touch != Touch.Pressed) return false;

        if (pointerHoldController.Live() is { } rubbing)
        {
            var movement = (pointerPosition - position).Length();
            rubbing.Volume = movement > 0.001f ? pointerHoldSoundvolume * Math.Clamp(movement * 10, 0, 1) : 0;
        }
        pointerPosition = position;
        OnPointerHold?.Invoke(this, position);
        return true;
    }

    public virtual void PointerDrag(Vector2 position, Vector2 delta)
    {
        if (touch == Touch.Swipe)
        {
            var movement = position - pointerPosition;
            pointerPosition = position;
            OnSwipe?.Invoke(movement);
        }
        if (touch != Touch.Pressed || actAsBackground && delta.Length() > SlowDrag) return;
        OnPointerDrag?.Invoke(this, position);
        stateMachine.Live()?.Send("OnPointerDrag");
    }

    /// <summary>Presses it on the child's behalf: the event alone, no sound.</summary>
    public void SimulatePointerDown(Vector2 position)
    {
        OnPointerDown?.Invoke(this, position);
        stateMachine.Live()?.Send("OnPointerDown");
    }

    public void SimulatePointerUp(Vector2 position)
    {
        OnPointerUp?.Invoke(this, position);
        stateMachine.Live()?.Send("OnPointerUp");
    }

    /// <summary>A sound that is still heard from the last time does not start again.</summary>
    void PlayOnce(SoundClip? clip, float volume, ref int lastPlay)
    {
        if (clip.Live() == null || WFSoundManager.Instance is not { } sounds) return;
        if (sounds.IsControllerWithIDPlaying(clip, lastPlay) || sounds.Get(clip, volume) is not { } controller) return;
        // Through a door the ear goes along at once, and would leave the sound behind.
        controller.is3D = this is not WFRoomNavigator;
        controller.Transform.Position = new(WorldPosition, WFCameraBounds.Instance?.WorldPositionZ ?? 0);
        controller.Play();
        lastPlay = controller.PlayID;
    }
}
