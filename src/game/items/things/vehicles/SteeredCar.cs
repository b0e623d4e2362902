namespace Wrenfold.Extensions;

/// <summary>A car that a finger drives along its street. Where there is none, in a bay or on a lift, it stands.</summary>
public sealed class SteeredCar : DrivenVehicle
{
    /// <summary>What a finger that holds a door moves before it drives.</summary>
    const float Pulled = 0.3f;

    /// <summary>It answers each press.</summary>
    public ClipPlayer? bounce;

    WFClickableObject? clickable;
    PolygonCollider? grip;

    protected override void Started()
    {
        base.Started();
        (clickable, grip) = (GetObject<WFClickableObject>(), Object.First<PolygonCollider>());
        foreach (var part in Object.AllBelow<WFClickableObject>(inactiveToo: true)) HandOver(part);
    }

    /// <summary>A tap opens a door. A finger that moves on from there means the whole car.</summary>
    void HandOver(WFClickableObject part)
    {
        if (part == clickable) return;
        var place = Vector2.Zero;
        Touches.Hear(this, part, down: Press, hold: Pull);
        part.OnSwipe += Take;
        AtEnd(() => part.OnSwipe -= Take);

        void Press(object sender, Vector2 position) => place = position;

        void Pull(object sender, Vector2 position)
        {
            if (Vector2.Distance(position, place) > Pulled) Take(default);
        }

        void Take(Vector2 delta)
        {
            // With a flat wheel or a nozzle in its tank it drives nowhere, wherever the finger is.
            if (IsOnRoad && grip.Live() is { IsFound: true }) WFCameraManager.Instance?.SetDraggable(part, clickable, part.PointerPosition, whereItIs: true);
        }
    }

    bool IsOnRoad => Probe.Point(WorldPosition, layer).IsHit;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        bounce.Live()?.Play();
        if (IsOnRoad) Begin(position);
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        // A finger at the edge of the view wants to drive on.
        if (driving) WFCameraManager.Instance?.ScrollWith(position);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (driving) End();
    }

    protected override void Frame()
    {
        moveSpeed = 0;
        if (driving)
        {
            StepTo(clickable!.PointerPosition - offset);
            clickable.UpdateSorting(WFUtilities.GetOrderByY(WorldPositionY), SpriteLayer.S_INTERACTIVE);
        }
        PlayDragSound();
    }
}
