namespace Wrenfold.Custom.Home;

/// <summary>Makes a kettle swing and whistle as long as there is fire under it.</summary>
public sealed class WFCHomeOvenWhistle : WFBehaviour
{
    /// <summary>A field of the stove: its flame, and where a kettle stands on it.</summary>
    [Record]
    public struct Oven
    {
        public WFEInstantiateParticleSystem? particleInstantiater;
        public Transform? position;
    }

    public WFSocket? mySocket;

    /// <summary>Seconds from one look at the fire to the next.</summary>
    public float checkTime = 5;
    public List<Oven> myOvens = [];

    protected override void Started()
    {
        Sockets.Hear(this, mySocket, MySocket_OnReceivedObject, MySocket_OnRemovedObject);
        foreach (var oven in myOvens)
            if (ThingOn(oven) is { } kettle) MySocket_OnReceivedObject(this, kettle);
    }

    static WFDraggableObject? ThingOn(Oven oven) => oven.position.Live()?.Object.FirstBelow<WFDraggableObject>();

    void MySocket_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFEOnReceiveRotation>() is { } rotation) Run(CheckMyDraggable(draggable, rotation));
    }

    void MySocket_OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFEOnReceiveRotation>() is not { } rotation) return;
        StopAll();
        rotation.StopRotate(0);
    }

    Steps CheckMyDraggable(WFDraggableObject draggable, WFEOnReceiveRotation rotation)
    {
        while (true)
        {
            yield return checkTime;
            if (draggable.Live() == null) yield break;
            var burns = HasFire(draggable);
            if (burns == rotation.isRotating) continue;
            if (burns) rotation.StartRotate();
            else rotation.StopRotate(0);
        }
    }

    bool HasFire(WFDraggableObject kettle)
    {
        foreach (var oven in myOvens)
            if (ThingOn(oven) == kettle && oven.particleInstantiater.Live()?.particleSys.Live() is { IsEmitting: true }) return true;
        return false;
    }
}
