namespace Wrenfold.Extensions;

public sealed partial class WFECharacterController
{
    /// <summary>How far down on the floor it stands, or what it sits on.</summary>
    float? Foot => DraggableObject.IsLoose ? Physics.SupportBottom : charState == CharState.Sitting ? Object.FirstAbove<WFStandsAtHeight>()?.Foot : null;

    /// <summary>What is let go there is meant for the table or counter, and nobody would see it in the hand.</summary>
    bool IsBehindFurniture(WFSocket hand) => Foot is { } foot && WFStandsAtHeight.Before(hand.WorldPosition, foot) != null;

    /// <summary>From the hand of a rider, luggage would hang out of sight. It stands beside them, if there is room for it.</summary>
    bool HangsBelowFloor(WFDraggableObject thing) => charState == CharState.Sitting && thing.Object.Has<WFEDraggableTransformer>() && Object.FirstAbove<Cabin>() is { HasBoard: true };

    internal void PutDownLuggage()
    {
        foreach (var hand in socketData.Hands)
            if (hand.FirstChild is { } held && HangsBelowFloor(held)) hand.Discard(held);
    }

    /// <summary>Anew, after they have sat down, stood up or come to sit higher.</summary>
    internal void HoldInSight()
    {
        foreach (var hand in socketData.Hands) TwoInHand.HoldAnew(hand, HoldInSight);
    }

    /// <summary>
    /// From a small hand a broom or a key would hang through the floor, and whoever sits in a cart would hold an apple behind its side:
    /// that hand holds it further up.
    /// </summary>
    void HoldInSight(WFDraggableObject thing)
    {
        if (thing.Live()?.Physics.DraggableCollider == null) return;
        // A bag that swings is held as high as the next morning, wherever it is just now.
        var turn = thing.LocalRotation;
        if (thing.Object.First<WFEOnReceiveRotation>() is { isRotating: true }) thing.LocalRotation = 0;
        if (charState == CharState.Standing) thing.WorldPositionY += MathF.Max(0, WorldPositionY - thing.Physics.SeenBounds.Bottom);
        if (DraggableObject.CurrentSocketParent.Live() is { } place && place.DraggablesList.Contains(DraggableObject)) thing.WorldPositionY += HeightOver(FrontsOf(place), thing.Physics.SeenBounds);
        thing.LocalRotation = turn;
    }

    /// <summary>The head, and what is drawn before whoever is in that place of a piece of furniture or a vehicle, without what lies on it.</summary>
    List<SpriteDisplay> FrontsOf(WFSocket place)
    {
        if (place.Object is not { Parent: { } around, SortGroup: { } group }) return [];
        var carrier = place.DraggableParent;
        var fronts = around.AllBelow<SpriteDisplay>().FindAll(picture => picture.Object.FirstAbove<WFDraggableObject>() == carrier && !WFUtilities.IsChildOf(picture.Object, place.Object) && WFUtilities.IsAInFront(picture, group));
        foreach (var part in (ReadOnlySpan<SpriteDisplay?>)[visualData.headRenderer, visualData.hairRenderer])
            if (part.Live() is { } before) fronts.Add(before);
        return fronts;
    }

    /// <summary>How much higher most of the upper part of a thing is in view.</summary>
    float HeightOver(List<SpriteDisplay> fronts, Box thing)
    {
        const float step = 0.05f, highest = 1.05f, near = 0.55f, part = 0.35f;
        var spot = new Vector2(thing.Centre.X, thing.Top - MathF.Min(part, thing.Size.Y * 0.7f));
        var (aside, foot) = (new Vector2(thing.Size.X / 4, 0), Foot);
        // A large parcel lies on the lap, and reaches up behind the head. A rail before it does not matter.
        for (var low = spot with { Y = thing.Bottom + part }; low.Y < thing.Centre.Y; low.Y += part / 2)
            if (Seen(low) + Seen(low - aside) + Seen(low + aside) == 3) return 0;
        var (best, most) = (0f, 0);
        for (var up = 0f; up <= highest && most < 3; up += step, spot.Y += step)
        {
            var seen = Seen(spot) + Seen(spot - aside) + Seen(spot + aside);
            // As soon as a part of it is seen, the rest is not worth holding it far from the hand.
            if (seen > most && (most == 0 || up - best <= near)) (best, most) = (up, seen);
        }
        return best;

        int Seen(Vector2 at) => fronts.Exists(front => WFStandsAtHeight.Covers(front, at)) || foot is { } height && WFStandsAtHeight.Before(at, height) != null ? 0 : 1;
    }
}
