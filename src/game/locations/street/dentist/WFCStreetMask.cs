/*
 * The mask rests on its own hook or in a socket of a seated character near it. Landing on a
 * character plays the gas loop and a laugh, and stores the wearer along with handlers for their
 * visibility. GoHomeForNow returns the mask but keeps the wearer, so that PutBackOn can give it
 * back later; GoHome forgets them as well. While the mask is worn, a loop moves the hose each
 * frame and sends the mask home once it is outside the box.
 */
namespace Wrenfold.Custom.Street;

/// <summary>
/// A mask with laughing gas. It reaches whoever sits near its hook, and makes them laugh. When they leave, it goes back to the
/// hook; when they only left the view, it waits there for them.
/// </summary>
public sealed class WFCStreetMask : WFInteractive, ITethered
{
    const float Reach = 1.2f, SwingTime = 1;

    public WFSocket? ownerSocket;

    /// <summary>The corners of the box that it reaches.</summary>
    public Transform? maxPoints, minPoints;
    public WFEHose? hose;
    public SoundClip? gasLoop;
    public SoundClip[] maleSounds = [], femaleSounds = [], kidSounds = [];

    /// <summary>Kept while they are out of view, and overnight.</summary>
    public RComponent lastWearer = new();

    readonly OneRun watch;
    OwnedSound? ac;
    WFDraggableObject? mask;
    Action? forget;

    public WFCStreetMask() => watch = new(this);

    protected override void Started()
    {
        mask = GetObject<WFDraggableObject>()!;
        ac = new(this, gasLoop, loop: true);
        DragLimits.On(this, mask, DragLimits.Between(minPoints!, maxPoints!));
        // Refuses every place but the hook and the socket of a seated character. Only the
        // horizontal distance counts: 1 unit from the hook is near enough, 1.3 is not.
        SocketFilter.Refuse(this, mask, place => place != ownerSocket && !(IsNear(place) && Wearer.Of(place).Character is { } person && IsSeated(person)));
        SaveCare.Of(this).Settle(GoHomeForNow).Resume(PutBackOn).Refresh(_ => PutBackOn(), delay: 0.5f);
    }

    /// <summary>
    /// Picking the mask up ends the bond, so that the former wearer coming into view no longer
    /// pulls it from the finger.
    /// </summary>
    protected override void OnPointerDown(object sender, Vector2 position) => Forget();

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (mask!.CurrentSocketParent.Live() == null) GoHome();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (socket != ownerSocket && Wearer.Of(socket).Character is { } person)
        {
            ac!.Play();
            Laugh(person);
            Remember(person);
        }
        watch.Start(Watch(socket));
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        watch.Stop();
        ac?.Stop();
    }

    public void GoHome()
    {
        Forget();
        GoHomeForNow();
    }

    bool IsNear(WFBehaviour place) => MathF.Abs(place.WorldPositionX - ownerSocket!.WorldPositionX) <= Reach;

    static bool IsSeated(WFECharacterController person) => person.DraggableObject.HaveASocketParent();

    void Laugh(WFECharacterController person)
    {
        var voices = person.bodyType is CharacterBodyType.Child or CharacterBodyType.Baby ? kidSounds : person.gender == CharacterGender.Female ? femaleSounds : maleSounds;
        if (voices.Length > 0) WFSoundManager.Instance?.Play(voices[Chance.Int(0, voices.Length)]);
    }

    void Remember(WFECharacterController person)
    {
        // The old handlers go first: PutBackOn can call this again for the same person, who would
        // otherwise be subscribed to twice.
        forget?.Invoke();
        lastWearer = person;
        forget = Joining(() =>
        {
            WFBehaviour.Delegate gone = _ => GoHomeForNow(), back = _ => PutBackOn();
            person.OnBecameInvisible += gone;
            person.OnBecameVisible += back;
            AtEnd(() =>
            {
                person.OnBecameInvisible -= gone;
                person.OnBecameVisible -= back;
            });
        });
    }

    void Forget()
    {
        forget?.Invoke();
        forget = null;
        lastWearer = new();
    }

    void GoHomeForNow()
    {
        if (mask.Live() is not { } thing || thing.CurrentSocketParent == ownerSocket) return;
        thing.CurrentSocketParent.Live()?.Remove(thing);
        ownerSocket!.Receive(thing);
    }

    void PutBackOn()
    {
        if (lastWearer.GetTarget<WFECharacterController>() is not { } person) return;
        // Nothing to do for whoever only looked away.
        if (person.socketData.mask.Live() is { } worn && worn == mask!.CurrentSocketParent) return;
        if (person.IsInMenu())
        {
            // The next day begins elsewhere.
            Remember(person);
            return;
        }
        if (IsNear(person) && IsSeated(person) && person.socketData.mask.Live() is { } face)
        {
            ownerSocket!.Remove(mask);
            // By now the mask has left the hook, so a face that does not take it means putting it
            // back there and forgetting the wearer.
            if (face.Receive(mask!)) return;
            GoHomeForNow();
        }
        Forget();
    }

    /// <summary>The hose follows, and whoever is carried out of its reach leaves the mask behind.</summary>
    Steps Watch(WFSocket socket)
    {
        var inside = DragLimits.Between(minPoints!, maxPoints!);
        // On the hook this runs for about 1 second, until the time left is used up. On a face the
        // first condition stays true, so only the exit below or a stop from outside ends it.
        for (var left = SwingTime; socket != ownerSocket || left > 0; left -= Clock.FrameTime)
        {
            yield return Wait.Frame;
            hose.Live()?.MoveRope(WorldPosition - hose!.WorldPosition);
            // The limits give back a position inside the box unchanged, so a difference means that
            // the mask is outside.
            if (socket == ownerSocket || inside(WorldPosition) == WorldPosition) continue;
            GoHome();
            yield break;
        }
    }
}
