namespace Wrenfold.Custom.Hospital;

/// <summary>Shows what a scanner finds in whoever lies in it, and a sleeping screen for nobody.</summary>
public sealed class WFCHospitalMRITest : Behaviour
{
    /// <summary>Above all pictures.</summary>
    public RObject image = new();
    public RObject imageOn = new(), imageOff = new();

    WFSocket? socket;
    bool isInside;

    protected override void Started() => RefWait.When(this, Join, image, imageOn, imageOff);

    void Join()
    {
        socket = Object.First<WFSocket>();
        if (socket.Live() is not { } place) return;
        Sockets.Hear(this, place, HandleRecieve, HandleRemove);
        Look();
    }

    /// <summary>For the machine that moves the bed.</summary>
    public void SetInside(bool isInside)
    {
        this.isInside = isInside;
        Look();
    }

    void HandleRecieve(object sender, WFDraggableObject patient) => Look();

    void HandleRemove(object sender, WFDraggableObject patient) => Look();

    void Look() => SetImage(isInside && socket.Live() is { Count: > 0 });

    void SetImage(bool on)
    {
        if (!on && image.Target is { } pictures)
            foreach (var picture in pictures.Transform.Children) picture.Object.Active = false;
        OneShown.Either(on, imageOn.Target, imageOff.Target);
    }
}
