namespace Wrenfold.Custom;

/// <summary>
/// Two places on both sides of a net. As soon as both players have what their game needs, a ball flies between them. A lever
/// chooses the game: it sets the net, and puts the things for it into the locker.
/// </summary>
public sealed class WFCSchoolGamesManager : WFBehaviour
{
    public enum SchoolGames { VolleyBall, Badminton, Tennis }

    const float DoorTime = 0.4f, BackTime = 0.2f, ArrivalTime = 0.5f;
    const int BallOrder = 29182, VolleyballOrder = 5;

    /// <summary>Where the lever and the net are, in the order of the games.</summary>
    static readonly (float Lever, float Web)[] heights = [(4.65f, 3.4f), (4.34f, 2.9f), (4.05f, 2.4f)];

    /// <summary>Out of sight.</summary>
    static readonly Vector3 away = new(0, 10, 0);

    public SchoolGames currentGame;
    public WFClickableObject? gameChanger;
    public RObject lever = new(), web = new();
    public WFCSchoolGamesSocket? leftSocket, rightSocket;
    public SceneObject? tennisBall, badmintonBall;

    /// <summary>How many arcs the ball flies in two seconds.</summary>
    public float ballSpeed = 1;
    [Unsaved] public int ballHeight;
    public SoundClip? tennisSound, badmintonSound, volleySound;
    public RComponent lockerDoor = new();

    /// <summary>What hangs in the locker for each game.</summary>
    public Transform? volleyBallSockets, badmintonSockets, tennisSockets;

    readonly OneRun flight, switching;
    readonly WorkLock changer;
    readonly List<Transform> pointsList = [];
    StateGate? locker;
    WFEClickObjectAnimation? lockerDoorAnimation;
    SceneObject? ball;

    /// <summary>The hand to which a volleyball belongs that flies.</summary>
    WFSocket? ballParent;
    (Vector3 Position, Vector3 Angles) inHand;

    /// <summary>The hand tells that its ball falls, while whatever comes next is still to be found out.</summary>
    bool isStopping;

    public WFCSchoolGamesManager() => (flight, switching, changer) = (new(this), new(this), new(this));

    public bool lockerDoorIsOpen => locker is { IsOpen: true };

    protected override void Started()
    {
        Taps.Hear(this, gameChanger, () =>
        {
            currentGame = (SchoolGames)new Ring(heights.Length).Next((int)currentGame);
            switching.Start(SwitchGame(currentGame));
        });
        RefWait.When(this, () =>
        {
            lockerDoorAnimation = lockerDoor.GetTarget<WFEClickObjectAnimation>()!;
            locker = new StateGate(this).WhenShut(lockerDoorAnimation.Object.First<BoxCollider>()).Follow(lockerDoorAnimation);
            foreach (var rack in (Transform?[])[volleyBallSockets, badmintonSockets, tennisSockets])
                foreach (var place in rack!.Object.AllOwn<WFSocket>()) locker.WhenOpen(place);
        }, lockerDoor);
        // A room that was built anew since has its lever at the first game.
        RefWait.When(this, () => SetUp(currentGame), lever, web);
        SaveCare.Of(this).Settle(() =>
        {
            if (switching.IsRunning) SetUp(currentGame);
            switching.Stop();
            Pause();
        }).Resume(TakeUp).Refresh(_ => TakeUp(), BackTime);
        // Who was not away long enough to go into the tray does not come back out of it.
        RoomChange.Hear(this, _ => CallLater(nameof(TakeUp), ArrivalTime));
    }

    /// <summary>A player is back in view.</summary>
    internal void ComeBack() => CallLater(nameof(TakeUp), BackTime);

    /// <summary>Both players come back at once, and a volleyball that flies for the first one would fall for the second.</summary>
    public void TakeUp()
    {
        if (!switching.IsRunning && !(flight.IsRunning && currentGame == SchoolGames.VolleyBall)) SetPath(leftSocket!);
    }

    public Steps SwitchGame(SchoolGames game)
    {
        var wasOpen = lockerDoorIsOpen;
        if (wasOpen)
        {
            changer.For(2 * DoorTime, gameChanger);
            lockerDoorAnimation!.PlayAnimation(true);
            yield return DoorTime;
        }
        SetUp(game);
        if (wasOpen && !lockerDoorIsOpen)
        {
            lockerDoorAnimation!.PlayAnimation(true);
            yield return DoorTime;
        }
        SetPath(leftSocket!);
    }

    void SetUp(SchoolGames game)
    {
        var (leverHeight, webHeight) = heights[(int)game];
        SetHeight(lever, leverHeight);
        SetHeight(web, webHeight);
        volleyBallSockets!.LocalPosition = game == SchoolGames.VolleyBall ? default : away;
        badmintonSockets!.LocalPosition = game == SchoolGames.Badminton ? default : away;
        tennisSockets!.LocalPosition = game == SchoolGames.Tennis ? default : away;
    }

    static void SetHeight(RObject thing, float height)
    {
        if (thing.Target is { } found) found.Transform.LocalPosition = new(found.Transform.LocalPosition.X, height, 0);
    }

    /// <summary>Whether something belongs to the game that is played now.</summary>
    internal bool Needs(WFEDataHolder thing) => thing.strings.Contains(currentGame switch
    {
        SchoolGames.VolleyBall => "volley",
        SchoolGames.Badminton => "badminton",
        _ => "tennis",
    }, StringComparison.OrdinalIgnoreCase);

    /// <summary>Begins anew after a change at one of the places.</summary>
    public void SetPath(WFCSchoolGamesSocket changed)
    {
        if (isStopping) return;
        StopPlaying();
        var other = (changed == leftSocket ? rightSocket : leftSocket)!;
        changed.GetRacketsInSocket();
        other.GetRacketsInSocket();
        pointsList.Clear();
        if (currentGame == SchoolGames.VolleyBall)
        {
            if (!changed.IsReady || !other.IsReady) return;
            var (server, partner) = changed.middles.Length > 0 ? (changed, other) : (other, changed);
            if (server.middles.Length == 0) return;
            ball = server.rackets[0].Object;
            pointsList.AddRange([server.middles[0], partner.character!.socketData.leftHand!.Transform]);
        }
        else
        {
            if (changed.IsReady) pointsList.AddRange(changed.middles);
            if (other.IsReady) pointsList.AddRange(other.middles);
        }
        if (pointsList.Count == 2) pointsList.Add(pointsList[0]);
        PlayTheGame();
    }

    public void PlayTheGame()
    {
        if (pointsList.Count < 2) return;
        var isVolleyball = currentGame == SchoolGames.VolleyBall;
        ballHeight = isVolleyball ? 4 : 1;
        if (isVolleyball)
        {
            var thing = ball!.First<WFDraggableObject>()!;
            ballParent = thing.CurrentSocketParent;
            inHand = (ball!.Transform.LocalPosition, ball.Transform.LocalAngles);
            ball!.Transform.Put(Transform);
            thing.UpdateSorting(VolleyballOrder, SpriteLayer.S_INTERACTIVE);
        }
        else ball = MakeBall(currentGame == SchoolGames.Tennis ? (tennisBall, "TENNISBALL") : (badmintonBall, "BADMINTONBALL"));
        if (ball.Live() != null) flight.Start(YNextBounce());
    }

    SceneObject? MakeBall((SceneObject? Template, string Name) kind)
    {
        if (kind.Template.Live() is not { } template) return null;
        var made = template.Copy(Object);
        (made.Name, made.NeverSaved, made.Active) = (kind.Name, true, true);
        made.Transform.Position = pointsList[0].Position;
        if (made.FirstBelow<SpriteDisplay>() is { } picture) (picture.SortingLayer, picture.SortingOrder) = (SortingLayer.S_INTERACTIVE, BallOrder);
        return made;
    }

    /// <summary>A volleyball falls.</summary>
    public void StopPlaying() => StopPlaying(static (hand, thing) => hand.Discard(thing));

    /// <summary>A save finds a volleyball in the hand that threw it, so that the game goes on afterwards.</summary>
    void Pause() => StopPlaying((_, thing) => (thing.Transform.LocalPosition, thing.Transform.LocalAngles) = inHand);

    void StopPlaying(Action<WFSocket, WFDraggableObject> leave)
    {
        flight.Stop();
        var (last, hand) = (ball.Live(), ballParent.Live());
        (ball, ballParent) = (null, null);
        if (last == null) return;
        if (hand == null)
        {
            last.RemoveNow();
            return;
        }
        // A ball that a finger has caught stays with the finger.
        if (last.First<WFDraggableObject>() is not { IsMoving: false } thing) return;
        last.Transform.Put(hand.Transform);
        isStopping = true;
        leave(hand, thing);
        isStopping = false;
    }

    Steps YNextBounce()
    {
        var sound = currentGame switch { SchoolGames.VolleyBall => volleySound, SchoolGames.Badminton => badmintonSound, _ => tennisSound };
        for (var counter = 0; ; counter = counter + 1 < pointsList.Count - 1 ? counter + 1 : 0)
        {
            yield return Wait.Inner(YBounce(pointsList[counter], pointsList[counter + 1]));
            WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform);
        }
    }

    Steps YBounce(Transform startPoint, Transform endPoint)
    {
        var flying = ball!.Transform;
        var origin = flying.Position.X;
        for (var t = 0f; t < 1; t += Clock.FrameTime * ballSpeed * 2)
        {
            flying.Position = new(Arc.At(startPoint.Position.Flat(), endPoint.Position.Flat(), ballHeight, t), 0);
            flying.Angles = new(0, 0, flying.Position.X > origin ? 90 : -90);
            yield return Wait.Frame;
        }
    }
}
