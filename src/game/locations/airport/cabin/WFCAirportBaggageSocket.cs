namespace Wrenfold.Custom.Airport;

/// <summary>A bin for bags. They are a little smaller in there, and what is still too large falls out.</summary>
public sealed class WFCAirportBaggageSocket : WFResponse
{
    const float Share = 0.85f;
    const string Bin = @"ShelvesAndCabinets\Cabinet";

    protected override void Started()
    {
        if (GetObject<WFSocket>() is { } bin) SocketPose.In(this, bin, thing => new(Angle: thing.ContainsTagType(Bin)?.rotate, Scale: new(Share)));
    }

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (GetObject<WFSocket>() is { Collider: { } space } bin && !Fits(draggable, space.Bounds.Size.Flat())) bin.Discard(draggable);
    }

    /// <summary>A suitcase may look out at the top.</summary>
    static bool Fits(WFDraggableObject thing, Vector2 space) =>
        thing.Physics.DraggableCollider is not { Bounds.Size: var size } || size.X <= space.X && (size.Y <= space.Y || Luggage.IsSuitcase(thing));
}
