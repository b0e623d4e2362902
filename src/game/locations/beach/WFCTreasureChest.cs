namespace Wrenfold.Custom;

/// <summary>A chest that can be carried away. A tap opens it and shows what is inside; the next one shuts that in.</summary>
public sealed class WFCTreasureChest : WFBehaviour
{
    WFEObjectAnimation? anim;
    WFSocket? socket;

    /// <summary>Its last picture is the open one.</summary>
    bool IsOpen => anim!.objects[^1].Active;

    protected override void Started()
    {
        if (!Fill(out anim) || !Fill<WFDraggableObject>(out var draggable)) return;
        socket = Object.FirstOwn<WFSocket>(inactiveToo: true);
        Taps.Hear(this, draggable, anim.PlayTheAnimation);
        FrameEnds.Hear(this, anim, last: UpdateColliders, first: UpdateColliders);
        UpdateColliders(this);
    }

    void UpdateColliders(object sender)
    {
        if (socket.Live() is { } loot) loot.Active = IsOpen;
        Object.First<WFPhysics>()?.Refit();
    }

    public void ForceCloseTreasureChest()
    {
        if (anim.Live() is { } lid && IsOpen) lid.PlayTheAnimation();
    }
}
