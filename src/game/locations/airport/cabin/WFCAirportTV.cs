/*
 * Switches a film, its animation and a lamp together. A tap flips isOn through TurnOn or TurnOff,
 * and Show then brings all three in line with it, as it also does once at the start.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>A screen that plays its film while it is on.</summary>
public sealed class WFCAirportTV : WFInteractive
{
    public WFESpriteAnimation? anim;
    public Transform? greenButton;
    public bool isOn;

    protected override void Started() => Show();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (isOn) TurnOff();
        else TurnOn();
    }

    public void TurnOn()
    {
        isOn = true;
        Show();
    }

    public void TurnOff()
    {
        isOn = false;
        Show();
    }

    /// <summary>
    /// Each part is looked up on its own, so a missing one does not keep the others from following
    /// isOn.
    /// </summary>
    void Show()
    {
        if (isOn) anim.Live()?.PlayAnimation();
        else anim.Live()?.StopAnimation();
        if (Object.First<SpriteDisplay>() is { } film) film.Enabled = isOn;
        if (greenButton.Live() is { } lamp) lamp.Object.Active = isOn;
    }
}
