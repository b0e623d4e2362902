namespace Wrenfold.Custom;

/// <summary>
/// One of two rackets for the beach. In somebody's hand a ball jumps on it, and with the other one in a hand too the ball flies
/// between them. Whoever lifts a racket or its player has taken the ball away.
/// </summary>
public sealed class WFCBeachRacket : Behaviour
{
    const string Ball = "RACKET_BALL";

    /// <summary>What is copied for each game. It moves by itself: <see cref="RacketBall"/>.</summary>
    public SceneObject? ball;

    /// <summary>The middle of its face.</summary>
    public Transform? middle;
    [Unsaved] public bool inHand;

    WFDraggableObject? draggable;
    SceneObject? spawnedBall;
    readonly WatchedPerson player;

    public WFCBeachRacket() => player = new(_ => Deal(), _ => Deal());

    /// <summary>Where the ball meets it.</summary>
    internal Vector2 Face => (middle.Live() ?? Transform).Position.Flat();

    /// <summary>Whoever is out of view waits in the tray, and plays on when they are back.</summary>
    bool IsPlayed => inHand && player.Person.Live()?.IsInMenu() != true;

    protected override void Started()
    {
        draggable = Object.First<WFDraggableObject>();
        if (draggable.Live() is not { } racket) return;
        Touches.Hear(this, racket, down: HandleOnPointerDown, up: HandleOnPointerUp);
        Things.Hear(this, racket, come: HandleReceived);
        AtEnd(() =>
        {
            Follow(null);
            if (spawnedBall.Live() is { } left) left.Remove();
        });
        // The game of last evening goes on.
        if (racket.HaveASocketParent()) Serve();
    }

    void HandleOnPointerDown(object sender, Vector2 position)
    {
        inHand = false;
        DestroyBall();
        Follow(null);
    }

    void HandleOnPointerUp(object sender, Vector2 position) => Serve();

    /// <summary>The last bit of the way into a hand it glides.</summary>
    void HandleReceived(object sender, WFSocket place) => Serve();

    void Serve()
    {
        inHand = draggable!.CurrentSocketParent is { } place && IsHand(place);
        Follow(inHand ? Object.FirstAbove<WFECharacterController>() : null);
        Deal();
    }

    /// <summary>A new ball, for those who play now.</summary>
    void Deal()
    {
        DestroyBall();
        var partner = FindPartner(out var isClear) is { IsPlayed: true } other ? other : null;
        if (!isClear) return;
        if (IsPlayed) SpawnBall(this, partner);
        else if (partner != null) SpawnBall(partner, null);
    }

    static bool IsHand(WFSocket place) =>
        place.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharLeftHand) || place.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharRightHand);

    /// <param name="isClear">False when there are more than two: nobody knows who plays with whom.</param>
    WFCBeachRacket? FindPartner(out bool isClear)
    {
        var rackets = Scenes.All<WFCBeachRacket>();
        isClear = rackets.Count <= 2;
        if (!isClear) Log.Info("<color=red>There are more than 2 rackets in the scene: </color> Remove all extra rackets", this);
        return isClear ? rackets.Find(one => one != this) : null;
    }

    void HandleCharacterOnPointerDown(object sender) => DestroyBall();

    /// <summary>There is one ball for both.</summary>
    static void DestroyBall()
    {
        foreach (var racket in Scenes.All<WFCBeachRacket>())
        {
            racket.spawnedBall.Live()?.Remove();
            racket.spawnedBall = null;
        }
    }

    void Follow(WFECharacterController? holder)
    {
        if (player.Person is { } last) last.OnPointerDownEvent -= HandleCharacterOnPointerDown;
        player.Person = holder;
        if (holder != null) holder.OnPointerDownEvent += HandleCharacterOnPointerDown;
    }

    void SpawnBall(WFCBeachRacket first, WFCBeachRacket? second)
    {
        if (ball.Live() is not { } template || (second ?? first).Object.Parent is not { } hand) return;
        Log.Info(second == null ? "bounce in hand" : "bounce in between rackets", this);
        var copy = template.Copy(hand);
        (copy.Name, copy.NeverSaved, copy.Active) = (Ball, true, true);
        copy.Transform.LocalPosition = Vector3.Zero;
        var group = copy.FirstOrAdd<SortGroup>();
        (group.SortingLayer, group.SortingOrder) = (SortingLayer.S_INTERACTIVE, (second ?? first).draggable!.SortingOrder + 1);
        // From the hand of one player it would fly behind the other, who may sit before them.
        if (second != null && Object.FirstAbove<WFRoom>() is { } room)
        {
            copy.Transform.Put(room.Transform);
            group.SortingLayer = SortingLayer.S_DRAGGABLE;
        }
        copy.First<RacketBall>()?.Play(first, second);
        spawnedBall = copy;
    }
}
