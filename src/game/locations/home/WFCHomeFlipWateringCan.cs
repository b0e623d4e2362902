namespace Wrenfold.Custom.Home;

/// <summary>A watering can that is held over this place, or stands in it, turns its spout to one side.</summary>
public sealed class WFCHomeFlipWateringCan : WFBehaviour
{
    public enum Side { Left, Right }

    public Side side;

    WFSocket? me;

    protected override void Started()
    {
        if (Object.FirstOwn<WFSocket>() is not { } place)
        {
            WFCDebugLogDisplayer.OwnPrinter(Name + "doesn't have WFSocket! Script turns off.", this);
            Enabled = false;
            return;
        }
        me = place;
        SocketFilter.Refuse(this, place, static thing => !thing.Object.Has<WFEWateringCan>());
        Sockets.HearOver(this, place, enter: Me_OnDraggableEnterOverMe, exit: Me_OnDraggableExitOverMe);
    }

    void Me_OnDraggableEnterOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (draggable.Object.First<WFEWateringCan>() is not { wateringPoint.X: not 0 and var x } can) return;
        if (x > 0 != (side == Side.Right)) SwitchSide(draggable, can);
    }

    void Me_OnDraggableExitOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (draggable.Object.First<WFEWateringCan>() is { } can && IsTurned(draggable) && !me!.DraggablesList.Contains(draggable)) SwitchSide(draggable, can);
    }

    /// <summary>A can that looks to this side by itself leaves as it came.</summary>
    static bool IsTurned(WFDraggableObject draggable) => draggable.Sprites?.Transform.Children is [{ LocalScale.X: < 0 }, ..];

    static void SwitchSide(WFDraggableObject draggable, WFEWateringCan can)
    {
        if (draggable.Sprites is not { } look) return;
        foreach (var part in look.Transform.Children)
        {
            Mirror(part);
            part.LocalPosition *= new Vector3(-1, 1, 1);
        }
        if (can.targetPoint.Live()?.Transform is { } mark) mark.LocalPosition *= new Vector3(-1, 1, 1);
        can.wateringPoint.X *= -1;
        (can.startTilt, can.endTilt) = (-can.startTilt, -can.endTilt);
        if (can.waterSprite.Live()?.Transform is { } water) Mirror(water);
    }

    static void Mirror(Transform part) => part.LocalScale *= new Vector3(-1, 1, 1);
}
