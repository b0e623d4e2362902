namespace Wrenfold.Extensions;

/// <summary>While a finger holds the thing, a faint copy lies wherever a place waits for it.</summary>
public sealed class WFEPlaceInSocket : WFInteractive
{
    const float Faintness = 0.5f;

    /// <summary>The kind of socket that is looked for.</summary>
    public WFSocketTag socket = new();

    readonly List<GhostCopy> copies = [];

    protected override void Started() => SaveCare.Of(this).Settle(Clear);

    protected override void Removed()
    {
        base.Removed();
        Clear();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        Clear();
        if (GetObject<WFDraggableObject>() is not { } thing || !WFUtilities.GetIdentifier(thing, out var identity)) return;
        foreach (var place in WFSocket.sockets)
            if (place.Object.IsShown && place.HasTag(socket.socketTag) && TargetOf(place, identity.ID) is { } target) Show(thing, place, target);
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Clear();

    static WFSimpleSensitiveTarget? TargetOf(WFSocket place, int id)
    {
        foreach (var target in place.Object.AllBelow<WFSimpleSensitiveTarget>())
            if (target.ID.ObjectID == id) return target;
        return null;
    }

    void Show(WFDraggableObject thing, WFSocket place, WFSimpleSensitiveTarget target)
    {
        if (thing.Sprites is not { } pictures) return;
        var copy = new GhostCopy(this);
        copies.Add(copy);
        var ghost = copy.Show(thing, pictures.Object, place.Object, null);
        ghost.Transform.LocalPosition = target.LocalPosition3;
        ghost.Transform.LocalAngles = target.Transform.LocalAngles;
        ghost.Transform.LocalScale = target.Transform.LocalScale;
        Fade.Set(ghost, Faintness);
    }

    void Clear()
    {
        foreach (var copy in copies) copy.End();
        copies.Clear();
    }
}
