namespace Wrenfold.Custom.Airport;

/// <summary>
/// The way out of a flying plane. Whoever is held to it floats through the sky for a while, where a finger can steer them to
/// the birds, and comes down before the airport. A save finds them there, and whoever had no parachute has given it back.
/// </summary>
public sealed class WFCAirportParachuteSky : WFBehaviour
{
    /// <summary>Seconds in the sky, down to the ground, and until a lent parachute is packed again.</summary>
    const float Descent = 10, Sinking = 3, Packing = 2;
    const float Swing = 13, SwingTime = 3, Ground = 1.13f;

    /// <summary>The clouds rush up from below the picture.</summary>
    const float CloudTime = 2, CloudsFrom = 13;

    /// <summary>Before all clouds.</summary>
    const int Front = 20000;

    /// <summary>Where their feet hang below the middle of the picture, and how far a finger carries them.</summary>
    static readonly Vector2 feet = new(0, -2.4f), reach = new(4.6f, 1.2f);

    public SceneObject? sky;
    public WFCAirportSpawnRandom? cloudSpawner;
    public WFCAirportBirdSpawner? birdSpawner;

    /// <summary>Where the camera looks at the sky, and where somebody appears over the entrance.</summary>
    public Vector3 camPos, topOfEntrance;

    /// <summary>Leads to where they land.</summary>
    public WFClickableObject? roomArrow;
    public RComponent leverScript = new();

    /// <summary>Holds the parachutes to lend.</summary>
    public WFSocket? parachutePool;
    public SoundClip? newBgMusic, landingSound;

    /// <summary>What goes wrong and right in the cockpit meanwhile.</summary>
    public RComponent shortCircuitClickable = new(), fireScript = new();

    readonly OneRun jump, packing;

    /// <summary>Nobody pulls the canopy off somebody who hangs from it.</summary>
    readonly WorkLock canopy;
    CloseUp? closeUp;
    OwnedSound? music, landed;
    WFECharacterController? parachuteist;
    WFDraggableObject? lent;
    RefCounter.Handle? silence;
    bool isLanding;

    public WFCAirportParachuteSky() => (jump, packing, canopy) = (new(this), new(this), new(this));

    WFDraggableObject Jumper => parachuteist!.DraggableObject;

    /// <summary>Beside whoever jumped before.</summary>
    Vector2 LandingPlace => StandingRoom.From(new(topOfEntrance.X, Ground), parachuteist);

    protected override void Started()
    {
        if (sky.Live() is { } around) around.Active = false;
        (music, landed) = (new(this, newBgMusic, loop: true, positional: false), new(this, landingSound, positional: false));
        closeUp = new(this, Closed);
        SaveCare.Of(this).Settle(Finish);
        AtEnd(() => silence?.Dispose());
        Sockets.HearOver(this, Object.First<WFSocket>(), enter: DraggableEntered);
    }

    void DraggableEntered(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (parachuteist.Live() != null || leverScript.GetTarget<WFCAirportSpeedLever>() is not { inAir: true }) return;
        if (draggable.Object.First<WFECharacterController>() is not { socketData.accesory: { } back } person || WFCameraManager.Instance!.GetCurrentObjects().Count() > 1) return;
        if (ParachuteOn(back) == null && parachutePool.Live() is not { Count: > 0 }) return;
        jump.Start(Jump(person, back));
    }

    static WFDraggableObject? ParachuteOn(WFSocket back) => back.DraggablesList.Find(static worn => worn.Name.Contains("parachute", StringComparison.OrdinalIgnoreCase));

    Steps Jump(WFECharacterController person, WFSocket back)
    {
        yield return Wait.Frame;
        GiveBack();
        (parachuteist, isLanding) = (person, false);
        closeUp!.Open(camPos);
        if (ParachuteOn(back) == null)
        {
            lent = parachutePool!.FirstChild!;
            parachutePool.Discard(lent);
            back.Receive(lent);
        }
        fireScript.GetTarget<WFEFire>()?.StopFire(1);
        sky!.Active = true;
        cloudSpawner.Live()?.StartSpawnPublic(CloudTime, "y", CloudsFrom);
        birdSpawner.Live()?.StartStartSpawn();
        silence ??= RoomMuteBehaviour.GetHandle();
        music!.Play();

        Hang(Jumper, camPos.Flat() + feet);
        person.WorldRotation = -Swing;
        Tweens.RotateTo(person.Object, new() { Z = Swing, Time = SwingTime, Ease = Ease.InOutSine, Loop = Loop.BackAndForth, Owner = this });
        ShowBack(person, true);
        var parachute = ParachuteOn(back)!;
        parachute.Object.First<WFEParachuteFixer>()?.OpenParachute();
        canopy.Take(parachute.Physics.DraggableCollider);
        shortCircuitClickable.GetTarget<WFClickableObject>()?.SimulatePointerDown(Vector2.Zero);
        for (var left = Descent; left > 0; left -= Clock.FrameTime)
        {
            Float();
            birdSpawner.Live()?.Meet(person, Jumper.Physics.DraggableCollider);
            yield return Wait.Frame;
        }
        Land();
    }

    /// <summary>A costume that covers what is on a back does so on the ground only.</summary>
    static void ShowBack(WFECharacterController person, bool shows)
    {
        foreach (var costume in person.Object.AllBelow<WFEDraggableContentManager>()) costume.ShowHideObjects(shows);
    }

    /// <summary>Let go by a finger, too, they stay in the air.</summary>
    void Float()
    {
        var place = Vector2.Clamp(Jumper.WorldPosition, camPos.Flat() + feet - reach, camPos.Flat() + feet + reach);
        if (Jumper.IsMoving) Jumper.WorldPosition = place;
        else Hang(Jumper, place);
    }

    static void Hang(WFDraggableObject thing, Vector2 place)
    {
        if (thing.CurrentSocketParent is { } socket) socket.Remove(thing);
        thing.Physics.Kinematic = true;
        thing.WorldPosition = place;
        thing.SortingOrder = Front;
    }

    void Land()
    {
        LeaveSky();
        closeUp!.Close();
        landed!.Play();
        if (parachuteist!.IsInMenu()) parachuteist.PullOutFromMenu();
        Hang(Jumper, topOfEntrance.Flat());
        // Whoever sinks out of view comes down all the same: from the tray they would come back into the air.
        parachuteist.KeepFromTray(true);
        // Before the house, as where they come down.
        Jumper.SortingOrder = WFUtilities.GetOrderByY(Ground);
        roomArrow.Live()?.SimulatePointerDown(Vector2.Zero);
        jump.Start(Sink());
    }

    /// <summary>A finger may take them out of the air.</summary>
    Steps Sink()
    {
        Glide.Place(this, parachuteist!.Object, LandingPlace, Sinking, Ease.OutSine);
        for (var left = Sinking; left > 0 && parachuteist.Live() != null && !Jumper.IsMoving; left -= Clock.FrameTime) yield return Wait.Frame;
        TouchDown();
    }

    void LeaveSky()
    {
        isLanding = true;
        jump.Stop();
        Glide.Stop(this);
        WFCameraManager.Instance?.DropAllObjects();
        parachuteist!.WorldRotation = 0;
        cloudSpawner.Live()?.StopRandomSpawning(0, "");
        birdSpawner.Live()?.StopSpawn();
        sky!.Active = false;
        music!.Stop();
        silence?.Dispose();
        silence = null;
    }

    void TouchDown()
    {
        canopy.Release();
        if (parachuteist.Live() is not { } person) return;
        person.KeepFromTray(false);
        Glide.Stop(this, person.Object);
        if (!Jumper.IsMoving)
        {
            Jumper.BeginDrop();
            // Otherwise they would slip on to the front edge.
            Jumper.SettleDown();
        }
        if (person.socketData.accesory.Live() is { } back) ParachuteOn(back)?.Object.First<WFEParachuteFixer>()?.LetDownParachute();
        ShowBack(person, false);
        parachuteist = null;
        packing.Start(Pack());
    }

    Steps Pack()
    {
        yield return Packing;
        GiveBack();
    }

    void GiveBack()
    {
        packing.Stop();
        if (lent.Live() is { } parachute && parachutePool.Live() is { } pool)
        {
            parachute.CurrentSocketParent?.Discard(parachute);
            pool.Receive(parachute, parachute.ContainsSocketTag(pool.socketTag), false, null, true);
        }
        lent = null;
    }

    /// <summary>The back key brings them down as well. Whatever else takes the camera away leaves them on the ground.</summary>
    void Closed(bool isBack)
    {
        if (parachuteist.Live() == null || isLanding) return;
        if (isBack) Land();
        else Finish();
    }

    void Finish()
    {
        if (parachuteist.Live() != null)
        {
            LeaveSky();
            Hang(Jumper, LandingPlace);
            TouchDown();
        }
        GiveBack();
    }
}
