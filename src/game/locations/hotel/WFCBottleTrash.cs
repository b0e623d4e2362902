namespace Wrenfold.Custom.Hotel;

/// <summary>What was just poured from stays as it is here, instead of righting itself.</summary>
public sealed class WFCBottleTrash : WFBehaviour
{
    protected override void Started() => Sockets.Hear(this, Object.First<WFSocket>(), before: HandleRecevie);

    static void HandleRecevie(object sender, WFDraggableObject thing)
    {
        thing.Object.First<WFECup>()?.StopAll();
        thing.Object.First<WFEBottle>()?.StopAll();
        thing.Object.First<WFEWateringCan>()?.StopAll();
    }
}
