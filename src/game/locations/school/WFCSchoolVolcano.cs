/*
 * Runs a volcano from pouring to eruption. While a fitting bottle is held over the socket,
 * FollowFinger calls Pour, which fixes the bottle there and starts the pictures. Their last frame
 * leads to AnimEndReached, which starts the burst, the sound and PlayBubbles; that coroutine ends
 * the sound and resets the pictures. The field drag holds the bottle being poured, and LetGo is
 * the one way it is given back.
 */
namespace Wrenfold.Custom;

/// <summary>A model that wakes up when the right bottle is poured into it, and then erupts.</summary>
public sealed class WFCSchoolVolcano : WFBehaviour
{
    const float PouringAngle = 80, Reach = 1.2f, BurstTime = 9, BubblesTime = 1;

    /// <summary>Its pictures from asleep to full of lava.</summary>
    public RComponent rObjectAnim = new();

    /// <summary>What the name of a bottle contains.</summary>
    public string allowDraggableWithName = "";
    public WFEInstantiateParticleSystem? lavaBurst, lavaBubbles;
    public SoundClip? pouring, volcanoLoop;

    readonly OneRun eruption;
    WFEObjectAnimation? objectAnim;
    OwnedSound? errupt;
    WFDraggableObject? drag;

    public WFCSchoolVolcano() => eruption = new(this);

    /// <summary>
    /// The coroutine lasts 10 seconds, but the particles may end earlier or later, so either one
    /// blocks a new pouring.
    /// </summary>
    bool IsErupting => eruption.IsRunning || IsPlaying(lavaBurst);

    protected override void Started()
    {
        errupt = new(this, volcanoLoop, loop: true);
        var socket = Object.First<WFSocket>()!;
        SocketFilter.Refuse(this, socket, thing => !thing.Name.Contains(allowDraggableWithName));
        Sockets.HearOver(this, socket, hold: FollowFinger);
        AtEnd(LetGo);
        RefWait.When(this, () =>
        {
            var pictures = objectAnim = rObjectAnim.GetTarget<WFEObjectAnimation>()!;
            FrameEnds.Hear(this, pictures, last: AnimEndReached);
        }, rObjectAnim);
        SaveCare.Of(this).Settle(ComeToRest);
    }

    /// <summary>The bottle hangs over the crater from when the finger is there until it has gone elsewhere.</summary>
    void FollowFinger(object sender, WFDraggableObject draggable, Vector2 position)
    {
        // The larger of the two distances counts, so the reach is a square. An offset of (1, -1.1)
        // gives 1.1 and still pours, though the straight distance is about 1.5.
        var way = Vector2.Abs(position - ((WFSocket)sender).WorldPosition);
        if (MathF.Max(way.X, way.Y) <= Reach) Pour(draggable);
        else if (draggable == drag) LetGo();
    }

    void Pour(WFDraggableObject draggable)
    {
        // This is called again and again while the bottle is held, so a bottle already in drag
        // must stop it, or the sound would repeat and the handler be added twice.
        if (IsErupting || drag.Live() != null) return;
        WFSoundManager.Instance?.Play(pouring, is3D: true, target: Transform);
        if (objectAnim.Live() is { isPlaying: false } pictures) pictures.PlayTheAnimation();
        drag = draggable;
        draggable.lockPosition = true;
        draggable.WorldPosition = Object.First<WFSocket>()!.WorldPosition;
        draggable.LocalRotation = PouringAngle;
        draggable.OnPointerUp += Drag_OnPointerUp;
    }

    void Drag_OnPointerUp(object sender, Vector2 position) => LetGo();

    void LetGo()
    {
        // Undoes what Pour did to the bottle. A bottle that no longer exists is only forgotten,
        // and a call with none is harmless.
        if (drag.Live() is { } bottle)
        {
            bottle.LocalRotation = 0;
            bottle.lockPosition = false;
            bottle.OnPointerUp -= Drag_OnPointerUp;
        }
        drag = null;
    }

    void AnimEndReached(object sender)
    {
        if (lavaBurst.Live() is not { } burst || IsErupting) return;
        burst.Play();
        errupt!.Play();
        eruption.Start(PlayBubbles());
    }

    public Steps PlayBubbles()
    {
        // The bubbles come 9 seconds after the burst, and the sound ends one second after them.
        yield return BurstTime;
        lavaBubbles.Live()?.Play();
        yield return BubblesTime;
        errupt!.Stop();
        objectAnim.Live()?.ResetAnimation(true);
    }

    void ComeToRest()
    {
        LetGo();
        eruption.Stop();
        errupt!.Stop();
        lavaBurst.Live()?.particleSys.Live()?.Clear();
        lavaBubbles.Live()?.particleSys.Live()?.Clear();
        objectAnim.Live()?.StandStill();
    }

    static bool IsPlaying(WFEInstantiateParticleSystem? effect) => effect.Live()?.particleSys.Live() is { IsPlaying: true };
}
