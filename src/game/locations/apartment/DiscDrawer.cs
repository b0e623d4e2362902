namespace Wrenfold.Custom.Apartment;

/// <summary>
/// Draws in the discs that are given to a player, and pushes them out again. Inside they lie flat, and no finger reaches
/// them; pushed out they stay until somebody takes them.
/// </summary>
sealed class DiscDrawer
{
    const string Disc = "CD";
    const float InTime = 1.5f;

    /// <summary>How a disc looks that lies in its slot, seen from the front.</summary>
    static readonly Vector2 flat = new(0.9f, 0.06f);

    readonly WFBehaviour owner;
    readonly WFSocket slot;
    readonly Vector2 inside, outside;
    readonly WorkLock work;

    /// <param name="isIn">How it was left the evening before.</param>
    /// <param name="taken">Told of each disc that it draws in.</param>
    public DiscDrawer(WFBehaviour owner, WFSocket slot, Vector3 inside, Vector3 outside, bool isIn, Action taken)
    {
        (this.owner, this.slot, this.inside, this.outside, work) = (owner, slot, inside.Flat(), outside.Flat(), new(owner));
        WFBehaviour.DelegateDraggable test = (_, thing) =>
        {
            if (!thing.Name.Contains(Disc, StringComparison.Ordinal)) slot.Discard(thing);
        }, take = (_, thing) =>
        {
            thing.LocalPosition = this.outside;
            Lock(thing);
            Move(thing, this.inside, flat, InTime, default);
            taken();
        }, free = (_, thing) =>
        {
            work.Release();
            Glide.Stop(owner, thing.Object);
        };
        Sockets.Hear(owner, slot, take, free, before: test);
        owner.AtEnd(work.Release);
        SaveCare.Of(owner).Settle(Rest);
        if (slot.FirstChild is not { } there) return;
        if (isIn) Lock(there);
        there.LocalPosition = isIn ? this.inside : this.outside;
        there.Scale = isIn ? flat : Vector2.One;
    }

    public bool HasDisc => slot.Live()?.FirstChild.Live() != null;

    /// <summary>Whoever is quick takes it on its way.</summary>
    public void Eject(float time)
    {
        if (!HasDisc) return;
        work.Release();
        Move(slot.FirstChild!, outside, Vector2.One, time, Ease.Linear);
    }

    void Lock(WFDraggableObject thing) => work.Take(thing.Physics.DraggableCollider);

    void Move(WFDraggableObject thing, Vector2 place, Vector2 scale, float time, Ease ease)
    {
        Glide.LocalPlace(owner, thing.Object, place, time, ease);
        Glide.Scale(owner, thing.Object, scale, time, ease);
    }

    void Rest() => Glide.Finish(owner);
}
