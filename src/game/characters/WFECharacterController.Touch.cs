namespace Wrenfold.Extensions;

public sealed partial class WFECharacterController
{
    /// <summary>Buns and plaits reach beyond the outline of the body, and somebody is taken by them, too.</summary>
    internal bool HasHairAt(Vector2 place) =>
        visualData.hairRenderer.Live() is { } hair && WFStandsAtHeight.Covers(hair, place) && Physics.DraggableCollider is { IsFound: true };

    /// <summary>Whether a finger there means whoever wears or holds a thing, and not the thing.</summary>
    internal bool IsMeantInsteadOf(WFDraggableObject thing, Vector2 place) => HasHeadBefore(thing, place) || IsSeenBeside(thing, place);

    /// <summary>A large parcel in the hands reaches up behind the head.</summary>
    bool HasHeadBefore(WFDraggableObject thing, Vector2 place) =>
        visualData.headRenderer.Live() is { } head && WFStandsAtHeight.Covers(head, place) && WFUtilities.IsAInFront(head, thing.SortingGroup);

    /// <summary>The touch area of an open umbrella is as wide as the canopy down to the handle, with the chest in it.</summary>
    bool IsSeenBeside(WFDraggableObject thing, Vector2 place) =>
        thing.CurrentSocketParent is { } hand && (hand == socketData.leftHand || hand == socketData.rightHand)
        && Physics.DraggableCollider is { IsFound: true } body && body.Contains(place)
        && !thing.Object.AllBelow<SpriteDisplay>().Exists(picture => IsAtFingertip(picture, place));

    static bool IsAtFingertip(SpriteDisplay picture, Vector2 place)
    {
        const float fingertip = 0.25f;
        return picture is { IsOn: true, Sprite: { } sprite } && Outline.Distance(sprite.Outline, picture.Transform.ToLocal(place.At(0)).Flat()) < fingertip;
    }

    static bool IsSeat(WFSocket socket) => socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharSitArea);

    internal static bool IsBed(WFSocket socket) =>
        socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharSleepAreaLeft) || socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharSleepAreaRight);

    /// <summary>Over a bed it sits as well, and lies down only when it is let go.</summary>
    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if ((IsSeat(socket) || IsBed(socket)) && socket.HasRoomFor(DraggableObject)) ChangeState(CharState.Sitting, false);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (IsBed(socket))
        {
            DropOntoBlanket(socket);
            ChangeState(CharState.Sleeping, false);
        }
        ComeTo(socket);
        SpreadOver(socket);
        if (!IsInMenu()) FitVisibility();
        HoldInSight();
    }

    internal override void ComeTo(WFSocket seat)
    {
        if (!IsSeat(seat) || charState == CharState.Sitting) return;
        StandOnFeet();
        ChangeState(CharState.Sitting, false);
    }

    internal override bool LiesIn(WFSocket place) => IsBed(place);

    /// <summary>
    /// A sleeper lets go of everything but a nightcap. It lies side by side from the chin on: right below its place it would come to lie
    /// before the face, and from the lower hand or the head it would fall past the bed.
    /// </summary>
    void DropOntoBlanket(WFSocket bed)
    {
        const float chin = 0.15f;
        var toFeet = bed.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharSleepAreaRight) ? -1 : 1;
        var edge = WorldPositionX + toFeet * chin;
        foreach (var slot in socketData.FreeAsleep)
        {
            if (slot == socketData.hat && !TakesHatOffAsleep) continue;
            foreach (var held in slot.DraggablesList.ToArray())
            {
                // Only what has left a hand is as large as it will lie there.
                slot.Remove(held);
                var seen = held.Physics.SeenBounds;
                held.WorldPosition += new Vector2(edge + toFeet * seen.Size.X / 2 - seen.Centre.X, MathF.Max(0, WorldPositionY - seen.Bottom));
                edge += toFeet * seen.Size.X;
                held.BeginDrop();
                if (held.IsWhole && bed.Object.FirstAbove<WFDraggableObject>() is { } mattress) FallBefore(held, mattress);
            }
        }

        // On a mattress it would lie behind the edge, and half of it would be hidden.
        static void FallBefore(WFDraggableObject held, WFDraggableObject mattress)
        {
            held.Physics.Ignore(mattress.Physics.SupportCollider!, true);
            held.IgnoreHeightInterval(held.Physics.SupportBottom, mattress.Physics.SupportBottom - 0.01f, mattress);
        }
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        foreach (var hand in socketData.Hands) socketData.Show(this, hand, true);
        if (DraggableObject.DoNotHaveASocketParent() || DraggableObject.CurrentSocketParent == socket) ChangeState(CharState.Standing, false);
    }

    /// <summary>
    /// Into the nearer empty hand, or onto the head or below the chin when it is worn there and that is nearer. What else lies
    /// before the head or the feet was not meant for hands, but food before the face was, and the cup that was drunk up there.
    /// A sleeper takes nothing but a nightcap, gloves and what helps to get well.
    /// </summary>
    internal override bool TakeInHand(WFDraggableObject thing, Vector2 place)
    {
        if (HangsBelowFloor(thing)) return false;
        if (charState == CharState.Sleeping && thing.Object.First<WFEHat>() is { discardWhenSleeping: false } && socketData.hat.Live() is { FirstChild: null } head) return head.Receive(thing);
        if (charState == CharState.Sleeping && thing.Object.Has<WFELegCast>() && socketData.shoes.Live() is { } feet) return feet.Receive(thing);
        if (charState == CharState.Sleeping && thing.Object.Has<WFEGloves>() && socketData.Gloves.FirstOrDefault(static glove => glove.FirstChild == null) is { } arm) return arm.Receive(thing);
        const float reach = 0.95f;
        var isFood = thing.Object.Has<IMouthful>();
        var (nearest, least) = ((WFSocket?)null, reach);
        foreach (var hand in socketData.Hands)
            if (hand.FirstChild == null && !IsBehindFurniture(hand)) Try(hand, isFood ? place with { Y = Math.Min(place.Y, hand.WorldPosition.Y) } : place);
        foreach (var part in socketData.OnHeadAndNeck) Try(part, place);
        return nearest != null && nearest.Receive(thing);

        void Try(WFSocket part, Vector2 at)
        {
            var away = Vector2.Distance(part.WorldPosition, at);
            if (away < least && part is { Works: true, Object.IsShown: true } && !FrontPanel.Hides(part) && part.Object.First<Collider>() is { Works: true } && thing.ContainsSocketTag(part.socketTag) is { onlyDetectHover: false } && !thing.socketIgnoreInterogations.Invoke(part) && part.CanRecieve(thing)) (nearest, least) = (part, away);
        }
    }

    /// <summary>
    /// Whoever is pushed off a seat stands up. Lifted out of a bed, they hang from the finger by the neck: with their feet at
    /// the finger they would reach up into the bed again when they are put down before it.
    /// </summary>
    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        ChangeState(CharState.Standing, false);
        HoldInSight();
        if (IsBed(socket) && DraggableObject.IsMoving && socketData.neck.Live() is { } neck)
            DraggableObject.PointerOffset = new(0, -Vector2.Distance(WorldPosition, neck.WorldPosition));
    }
}
