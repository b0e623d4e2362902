namespace Wrenfold.Custom.Bakery;

/// <summary>Four arrows that steer the helicopter for as long as a finger holds them. They stay on the screen while it flies by them.</summary>
public sealed class WFCRoamingHelicopterRemote : WFBehaviour
{
    static readonly Vector2 corner = new(2.5f, -2.15f);

    public WFClickableObject? left, right, up, down;
    public RComponent rHelicopter = new();

    /// <summary>All that is seen of it.</summary>
    public SceneObject? face;

    protected override void Started()
    {
        Toggle(false);
        RefWait.When(this, () =>
        {
            if (rHelicopter.GetTarget<WFCRoamingHelicopter>() is not { } helicopter)
            {
                Log.Error("[WFCRoamingHelicopterRemote] Missing helicopter refference!", this);
                return;
            }
            foreach (var (arrow, go) in ((WFClickableObject?, Action)[])[(left, helicopter.GoLeft), (right, helicopter.GoRight), (up, helicopter.GoUp), (down, helicopter.GoDown)])
            {
                Taps.Hear(this, arrow, go);
                Taps.Hear(this, arrow, helicopter.StopMoving, TapMoment.Release);
            }
        }, rHelicopter);
    }

    public void Toggle(bool enable)
    {
        Follow();
        face.Live()?.Active = enable;
    }

    protected override void Frame()
    {
        if (face.Live() is { Active: true }) Follow();
    }

    /// <summary>Only sideways: it covers neither those in the tray nor a game above the rooms.</summary>
    void Follow()
    {
        if (WFCameraManager.Instance is { } cameras && cameras.CameraTransform.Live() != null) WorldPosition = cameras.PlaceAtRest.Flat() + corner;
    }
}
