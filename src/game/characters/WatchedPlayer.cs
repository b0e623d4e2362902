namespace Wrenfold.Extensions;

/// <summary>Listens to whoever plays in a place, and to nobody else: what their hands take and lose, and whether they are in view.</summary>
public sealed class WatchedPlayer
{
    readonly WFBehaviour.DelegateDraggable handChanged;
    readonly WatchedPerson watched;

    /// <param name="hand">Told what a hand has taken or lost.</param>
    /// <param name="gone">They have gone into the tray.</param>
    /// <param name="back">They are out of it again.</param>
    public WatchedPlayer(WFBehaviour owner, Action<WFDraggableObject> hand, Action gone, Action back)
    {
        handChanged = (_, thing) => hand(thing);
        watched = new(_ => gone(), _ => back());
        owner.AtEnd(() => Watch(null));
    }

    public WFECharacterController? Person => watched.Person;

    public bool IsInView => Person is { } someone && someone.Visibility.IsObjectVisible();

    public void Watch(WFDraggableObject? player)
    {
        if (Person is { } last)
            foreach (var hand in last.socketData.Hands)
            {
                hand.OnReceivedObject -= handChanged;
                hand.OnRemovedObject -= handChanged;
            }
        watched.Person = player.Live()?.Object.First<WFECharacterController>();
        if (Person is not { } next) return;
        foreach (var hand in next.socketData.Hands)
        {
            hand.OnReceivedObject += handChanged;
            hand.OnRemovedObject += handChanged;
        }
    }
}
