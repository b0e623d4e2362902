namespace Wrenfold.Extensions;

/// <summary>
/// Watches a seat for somebody with a fishing rod in the right hand: from when both are there until one of them goes, be it into the
/// tray. Whoever sits there in the morning holds it still.
/// <code>angler = new(this, seat) { Begins = Cast, Ends = PullIn };
/// angler.Watch();</code>
/// </summary>
public sealed class Angler(WFBehaviour owner, WFSocket? seat)
{
    const string RodName = "fishing_rod";

    WFECharacterController? person;
    WFSocket? hand;
    WFDraggableObject? rod;
    bool isFishing;

    public required Action Begins { get; init; }

    /// <summary>The rod is still known here, and may be in a finger or a box already.</summary>
    public required Action Ends { get; init; }

    /// <summary>Which rods count, beside their name.</summary>
    public Predicate<WFDraggableObject>? Fits { get; init; }

    public WFECharacterController? Person => person.Live();
    public WFDraggableObject? Rod => rod.Live();
    public bool IsInHand => Rod is { } held && hand.Live()?.DraggablesList.Contains(held) == true;

    public void Watch()
    {
        if (seat.Live() is not { } place) return;
        Sockets.Hear(owner, place, SitDown);
        Sockets.HearGone(owner, place, _ => GetUp());
        owner.AtEnd(Leave);
        if (place.FirstChild is { } sitter) SitDown(place, sitter);
    }

    void SitDown(object sender, WFDraggableObject sitter)
    {
        if (sitter.Object.First<WFECharacterController>() is not { } one || one == Person) return;
        GetUp();
        (person, hand) = (one, one.socketData.rightHand);
        person.OnBecameInvisible += GoAway;
        person.OnBecameVisible += ComeBack;
        if (hand.Live() is { } right)
        {
            right.OnReceivedObject += TakeUp;
            right.OnRemovedObject += LayDown;
        }
        Look();
    }

    void GetUp()
    {
        End();
        Leave();
    }

    void Leave()
    {
        if (hand.Live() is { } right)
        {
            right.OnReceivedObject -= TakeUp;
            right.OnRemovedObject -= LayDown;
        }
        if (Person is { } known)
        {
            known.OnBecameInvisible -= GoAway;
            known.OnBecameVisible -= ComeBack;
        }
        (person, hand) = (null, null);
    }

    void TakeUp(object sender, WFDraggableObject thing) => Look();

    void LayDown(object sender, WFDraggableObject thing)
    {
        if (thing == Rod) End();
    }

    void GoAway(object sender) => End();

    /// <summary>A finger may have taken them out of the tray, to somewhere else.</summary>
    void ComeBack(object sender) => Look();

    void Look()
    {
        if (isFishing || seat.Live() is not { } place || Person?.Transform.IsWithin(place.Transform) != true) return;
        rod = hand.Live()?.DraggablesList.Find(thing => thing.Name.Contains(RodName, StringComparison.Ordinal) && Fits?.Invoke(thing) != false);
        if (Rod == null) return;
        isFishing = true;
        Begins();
    }

    void End()
    {
        if (!isFishing) return;
        isFishing = false;
        Ends();
        rod = null;
    }
}
