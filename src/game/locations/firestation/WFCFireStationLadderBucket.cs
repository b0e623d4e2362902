namespace Wrenfold.Custom.FireStation;

/// <summary>The basket on the ladder of the engine. A finger pushes it along its rail, and a tap sends it to the other end.</summary>
public sealed class WFCFireStationLadderBucket : WFInteractive
{
    const float Length = 2.85f, Time = 0.6f;

    float grip;
    bool isTap;

    protected override void Started() => SaveCare.Of(this).Settle(() => Glide.Finish(this));

    protected override void OnPointerDown(object sender, Vector2 position) => (grip, isTap) = (position.X - WorldPositionX, true);

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (Transform.Parent is not { } rail) return;
        var place = position.X - grip - rail.Position.X;
        if (isTap && MathF.Abs(place - LocalPositionX) < WFDraggableObject.Roll) return;
        isTap = false;
        Glide.Stop(this);
        LocalPosition = new(Math.Clamp(place, 0, Length), 0);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (isTap) Glide.LocalPlace(this, Object, new(LocalPositionX > Length / 2 ? 0 : Length, 0), Time, Ease.InOutSine);
    }
}
