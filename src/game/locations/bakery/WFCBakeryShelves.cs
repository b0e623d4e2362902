namespace Wrenfold.Custom.Bakery;

/// <summary>A cupboard whose boards are within reach only while its doors are open. What lies on them stays there.</summary>
public sealed class WFCBakeryShelves : WFInteractive
{
    public List<WFSocket> socketList = [];
    public bool isOpen;

    /// <summary>The doors folded back, and shut.</summary>
    public SceneObject? openDoors, shutDoors;

    StateGate? gate;

    protected override void Started() => gate = new StateGate(this, isOpen).WhenOpen([.. socketList]).Then(ShowDoors);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        base.OnPointerDown(sender, position);
        isOpen = !isOpen;
        gate?.Set(isOpen);
    }

    void ShowDoors(bool open) => OneShown.Either(open, openDoors, shutDoors);
}
