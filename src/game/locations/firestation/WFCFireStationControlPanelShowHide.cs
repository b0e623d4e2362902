namespace Wrenfold.Custom.FireStation;

/// <summary>A panel that sinks behind its desk and comes up again. Of its two buttons the one that can do something looks out.</summary>
public sealed class WFCFireStationControlPanelShowHide : WFBehaviour
{
    const float Time = 1;

    public Transform? pannel;
    public WFClickableObject? buttonDown, buttonUp;
    public bool isDown;

    /// <summary>How far it sinks.</summary>
    public float offset;

    protected override void Started()
    {
        var way = new Vector2(0, -offset);
        var gate = new StateGate(this, isDown).WhenShut(buttonDown.Live()?.EventCollider).WhenOpen(buttonUp.Live()?.EventCollider);
        var panel = new TwoPlaces(this, isDown, Time, turned: down => gate.Set(isDown = down))
            .SlideBy(pannel, way).SlideBy(buttonDown.Live()?.Transform, way).SlideBy(buttonUp.Live()?.Transform, -way)
            .Locks(buttonDown.Live()?.EventCollider, buttonUp.Live()?.EventCollider);
        Taps.Hear(this, buttonDown, panel.Open);
        Taps.Hear(this, buttonUp, panel.Shut);
    }
}
