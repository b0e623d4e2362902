namespace Wrenfold.Custom;

/// <summary>One end of the table, where a player stands.</summary>
public sealed class WFCPingPongTableSocket : WFBehaviour
{
    /// <summary>Where the ball bounces on this half.</summary>
    public Transform? socketSidePoint;

    /// <summary>Shows where somebody could stand, as long as they are held over it.</summary>
    public SceneObject? placeholder;

    /// <summary>Those in the hands of the player, as they were counted last.</summary>
    [Unsaved] public WFEPingPongRacket[] rackets = [];
    [Unsaved] public Vector2 defaultPointPosition;

    readonly WatchedPlayer player;
    WFCPingPongTable? table;
    WFSocket? socket;

    public WFCPingPongTableSocket() => player = new(this, _ => table!.SetPath(this), CharacterBecameInvisible, () => table!.SetPath(this));

    public WFECharacterController? character => player.Person;

    protected override void Started()
    {
        defaultPointPosition = socketSidePoint!.Position.Flat();
        if (!FillFromParent(out table) || !Fill(out socket)) return;
        Sockets.Hear(this, socket, HandleOnReceivedObject, HandleOnRemovedObject);
        Sockets.HearOver(this, socket, enter: ShowPlaceholder, exit: HidePlaceholder);
        // Whoever stood here overnight is as good as new.
        player.Watch(socket.FirstChild);
        SaveCare.Of(this).Settle(HandleOnBeforeSave).Resume(HandleOnAfterLoad).Refresh(_ => HandleOnAfterLoad(), 0.1f);
    }

    public WFEPingPongRacket[] GetRacketsInSocket() => [.. Object.AllBelow<WFEPingPongRacket>().Where(IsInHand)];

    static bool IsInHand(WFEPingPongRacket racket) =>
        racket.Object.First<WFDraggableObject>()?.CurrentSocketParent?.socketTag is { } place
        && (place.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharLeftHand) || place.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharRightHand));

    void HandleOnReceivedObject(object sender, WFDraggableObject draggable)
    {
        player.Watch(draggable);
        table!.SetPath(this);
    }

    void HandleOnRemovedObject(object sender, WFDraggableObject draggable)
    {
        player.Watch(null);
        table!.SetPath(this);
    }

    void ShowPlaceholder(object sender, WFDraggableObject draggable, Vector2 position) => SetPlaceholder(true);

    void HidePlaceholder(object sender, WFDraggableObject draggable, Vector2 position) => SetPlaceholder(false);

    void SetPlaceholder(bool shown)
    {
        if (placeholder.Live() is { } hint) hint.Active = shown;
    }

    void CharacterBecameInvisible()
    {
        rackets = [];
        table!.StopPlaying();
        var other = this == table.leftSocket ? table.rightSocket : table.leftSocket;
        if (other is { player.IsInView: true }) table.SetPath(other);
    }

    void HandleOnBeforeSave()
    {
        Tell("BS");
        rackets = [];
        table!.StopPlaying();
    }

    void HandleOnAfterLoad()
    {
        Tell("AL");
        table!.SetPath(this);
    }

    void Tell(string when) => WFCDebugLogDisplayer.OwnPrinter($"{when}: character in {Name} is {character} /rackets: {rackets.Length}");
}
