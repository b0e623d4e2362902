namespace Wrenfold.Extensions;

/// <summary>The tray lifts the room, and this would end up half below the buttons of its groups: it shrinks away meanwhile.</summary>
public sealed class WFEGivesWayToTray : Behaviour
{
    /// <summary>How far the room is lifted when nothing is left of it.</summary>
    const float GoneAt = 1;

    protected override void Frame()
    {
        if (WFCameraBounds.Instance is not { } view) return;
        var scale = Vector3.One * Math.Clamp(1 - (view.GameCamera.HalfHeight - view.WorldPositionY) / GoneAt, 0, 1);
        if (Transform.LocalScale != scale) Transform.LocalScale = scale;
    }
}
