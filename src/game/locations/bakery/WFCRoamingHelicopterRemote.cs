using Wrenfold.Extensions;

namespace Wrenfold.Custom.Bakery;

/// <summary>Four arrows that fly the helicopter. Out of use it waits in its room, where no save knows of it.</summary>
public sealed class WFCRoamingHelicopterRemote : WFBehaviour
{
    const int Front = 32001;

    public WFClickableObject? left, right, up, down;
    public RComponent rHelicopter = new();

    WFCRoamingHelicopter? _helicopter;
    Transform? room;

    protected override void Started()
    {
        room = Transform.Parent;
        Active = false;
        RefWait.When(this, Join, rHelicopter);
    }

    void Join()
    {
        _helicopter = rHelicopter.GetTarget<WFCRoamingHelicopter>();
        if (_helicopter.Live() is not { } helicopter)
        {
            Log.Error("[WFCRoamingHelicopterRemote] Missing helicopter refference!", this);
            return;
        }
        helicopter.OnPointerTap += Helicopter_OnPointerTap;
        AtEnd(() => helicopter.OnPointerTap -= Helicopter_OnPointerTap);
        Taps.Hear(this, left, Left_OnPointerDown);
        Taps.Hear(this, right, Right_OnPointerDown);
        Taps.Hear(this, up, Up_OnPointerDown);
        Taps.Hear(this, down, Down_OnPointerDown);
        foreach (var arrow in (ReadOnlySpan<WFClickableObject?>)[left, right, up, down]) Taps.Hear(this, arrow, Directions_OnPointerUp, TapMoment.Release);
    }

    /// <summary>It hovers where it is.</summary>
    void Helicopter_OnPointerTap(object sender)
    {
        _helicopter!.StopRoaming();
        _helicopter.StartEngine();
    }

    void Left_OnPointerDown() => _helicopter!.GoLeft();
    void Right_OnPointerDown() => _helicopter!.GoRight();
    void Up_OnPointerDown() => _helicopter!.GoUp();
    void Down_OnPointerDown() => _helicopter!.GoDown();
    void Directions_OnPointerUp() => _helicopter!.StopMoving();

    /// <summary>On the screen, before everything else.</summary>
    internal void ShowAt(Vector3 place)
    {
        if (WFCameraBounds.Instance is { } view) Transform.Put(view.Transform);
        Transform.LocalPosition = place;
        Transform.LocalAngles = default;
        if (Object.First<SortGroup>() is { } group) group.SortingOrder = Front;
        Toggle(true);
    }

    public void Toggle(bool enable)
    {
        Active = enable;
        if (!enable && room.Live() != null && Transform.Parent != room) Transform.Put(room);
    }
}
