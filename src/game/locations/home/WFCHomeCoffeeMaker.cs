namespace Wrenfold.Custom.Home;

/// <summary>A coffee machine. Its button works only while the pot stands below.</summary>
public sealed class WFCHomeCoffeeMaker : WFBehaviour
{
    public WFClickableObject? buttonClickable;
    public WFSocket? coffeePotsocket;

    protected override void Started()
    {
        if (coffeePotsocket.Live() is not { } place) return;
        Sockets.Hear(this, place, HandleOnReceivedObject, HandleOnRemovedObject);
        // Cups of other places would fit, and stay empty.
        SocketFilter.Refuse(this, place, static thing => !thing.Object.Has<WFEKettle>());
    }

    void HandleOnReceivedObject(object sender, WFDraggableObject pot) => SetButton(true);

    /// <summary>Nothing runs onto the plate.</summary>
    void HandleOnRemovedObject(object sender, WFDraggableObject pot)
    {
        SetButton(false);
        if (buttonClickable.Live() is not { } button) return;
        button.Object.First<SoundSource>()?.Stop();
        button.Object.First<ContentMachine>()?.Send(ContentMachine.Finished);
    }

    void SetButton(bool works)
    {
        if (buttonClickable.Live()?.EventCollider is { } touched) touched.Enabled = works;
    }
}
