namespace Wrenfold.Extensions;

/// <summary>A car that a finger drives along its street. Where there is none, in a bay or on a lift, it stands.</summary>
public sealed class SteeredCar : DrivenVehicle
{
    /// <summary>It answers each press.</summary>
    public ClipPlayer? bounce;

    WFClickableObject? clickable;

    protected override void Started()
    {
        base.Started();
        clickable = GetObject<WFClickableObject>();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        bounce.Live()?.Play();
        if (Probe.Point(WorldPosition, layer).IsHit) Begin(position);
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        // A finger at the edge of the view wants to drive on.
        if (driving && WFCameraManager.Instance is { GameCamera: { } camera } cameras) cameras.Scroll(camera.WorldToScreen(position.At(0)));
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
