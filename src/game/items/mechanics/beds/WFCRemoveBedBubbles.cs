namespace Wrenfold.Custom;

/// <summary>Whoever lies down in the socket beside it leaves the foam of the bath outside.</summary>
public sealed class WFCRemoveBedBubbles : Behaviour
{
    protected override void Started()
    {
        if (Object.First<WFSocket>() is not { } bed) return;
        if (bed.FirstChild is { } sleeper) Rinse(this, sleeper);
        Sockets.Hear(this, bed, Rinse);
    }

    void Rinse(object sender, WFDraggableObject thing) => thing.Object.First<WFECharacterController>()?.removeShampooPS();
}
