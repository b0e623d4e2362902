namespace Wrenfold.Extensions;

/// <summary>A balloon on a string. Nobody loses it: let go in the air, it is back at its string.</summary>
public sealed class WFEBalloon : WFInteractive
{
    /// <summary>The end of its string.</summary>
    public RObject whichSocket = new();

    protected override void OnPointerUp(object sender, Vector2 position) => FlyBack();

    /// <summary>Whoever held it has fallen asleep. One that was thrown away falls unseen, and comes back by itself.</summary>
    protected override void OnAir(object sender)
    {
        if (GetObject<WFDraggableObject>() is { Physics.DraggableCollider.Works: true }) FlyBack();
    }

    void FlyBack()
    {
        if (Object.FirstAbove<WFSocket>() != null || whichSocket.Target?.First<WFSocket>() is not { } own) return;
        FreeString(own).Receive(GetObject<WFDraggableObject>()!);
    }

    /// <summary>Another balloon may have taken its string, and left one of the same kind.</summary>
    static WFSocket FreeString(WFSocket own) =>
        own.Count == 0 ? own : Scenes.All<WFSocket>().Find(one => one.Count == 0 && one.HasTag(own.socketTag)) ?? own;
}
