namespace Wrenfold.Custom;

/// <summary>Where a player stands, on one side of the net.</summary>
public sealed class WFCSchoolGamesSocket : WFBehaviour
{
    const float ChangeTime = 0.15f;

    /// <summary>Shows where somebody could stand, as long as they are held over it.</summary>
    public SceneObject? placeholder;

    /// <summary>What the player has for the present game, as it was counted last, and where each meets the ball.</summary>
    [Unsaved] public WFEDataHolder[] rackets = [];
    [Unsaved] public Transform[] middles = [];

    readonly WatchedPlayer player;
    WFCSchoolGamesManager? gamesManager;

    public WFCSchoolGamesSocket() => player = new(this, HandleHandUpdate, CharacterBecameInvisible, () => gamesManager!.ComeBack());

    public WFECharacterController? character => player.Person;

    /// <summary>Somebody stands here, and is in view.</summary>
    internal bool IsReady => player.IsInView;

    protected override void Started()
    {
        if (!FillFromParent(out gamesManager) || !Fill<WFSocket>(out var socket)) return;
        DelegateDraggable come = (_, person) => Watch(person), leave = (_, _) => Watch(null);
        DelegatePositionedDraggable show = (_, _, _) => SetPlaceholder(true), hide = (_, _, _) => SetPlaceholder(false);
        Sockets.Hear(this, socket, come, leave);
        Sockets.HearOver(this, socket, enter: show, exit: hide);
        // Whoever stood here overnight is as good as new.
        player.Watch(socket.FirstChild);
    }

    void Watch(WFDraggableObject? person)
    {
        player.Watch(person);
        DelayedCallSetPath();
    }

    public WFEDataHolder[] GetRacketsInSocket()
    {
        var mine = Object.AllBelow<WFEDataHolder>().FindAll(thing => gamesManager!.Needs(thing) && MiddleOf(thing) != null);
        middles = [.. mine.Select(thing => MiddleOf(thing)!)];
        return rackets = [.. mine];
    }

    /// <summary>A ball that is no racket is hit by the hand itself.</summary>
    static Transform? MiddleOf(WFEDataHolder thing) => SportsThing.Part(thing.Object, SportsThing.Middle) ?? thing.Transform.Parent;

    void HandleHandUpdate(WFDraggableObject thing)
    {
        if (thing.Object.First<WFEDataHolder>() is { } holder && gamesManager!.Needs(holder)) DelayedCallSetPath();
    }

    /// <summary>In the hand far from the net, a racket would meet the ball only after that has crossed the player's face.</summary>
    public void TurnToNet()
    {
        if (character?.socketData is not { leftHand: { } near, rightHand: { } far }) return;
        if (DistanceToNet(near) > DistanceToNet(far)) (near, far) = (far, near);
        if (near.Count > 0 || far.FirstChild is not { IsMoving: false } thing || !rackets.Any(racket => racket.Object == thing.Object)) return;
        if (SportsThing.Part(thing.Object, SportsThing.Middle) == null) return;
        far.Remove(thing);
        near.Receive(thing);
    }

    float DistanceToNet(WFSocket hand) => MathF.Abs(hand.WorldPosition.X - gamesManager!.WorldPosition.X);

    void CharacterBecameInvisible()
    {
        (rackets, middles) = ([], []);
        gamesManager!.StopPlaying();
        var other = this == gamesManager.leftSocket ? gamesManager.rightSocket : gamesManager.leftSocket;
        if (other is { IsReady: true }) gamesManager.SetPath(other);
    }

    public void DelayedCallSetPath()
    {
        gamesManager!.SetPath(this);
        CallLater(nameof(TurnToNet), ChangeTime);
    }

    void SetPlaceholder(bool shown)
    {
        if (placeholder.Live() is { } hint) hint.Active = shown;
    }
}
