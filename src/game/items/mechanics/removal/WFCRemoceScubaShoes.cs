namespace Wrenfold.Custom.Airport;

/// <summary>Whoever comes into the socket beside it takes off the shoes for diving.</summary>
public sealed class WFCRemoceScubaShoes : WFBehaviour
{
    static readonly NameWords scuba = new(["scuba"], ignoreCase: true);

    protected override void Started() => Sockets.Hear(this, Object.First<WFSocket>(), Receive);

    static void Receive(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFECharacterController>()?.socketData.shoes is { FirstChild: { } worn } shoes && scuba.FindIn(worn.Name)) shoes.DiscardAll();
    }
}
