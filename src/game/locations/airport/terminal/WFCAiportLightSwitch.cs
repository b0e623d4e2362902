namespace Wrenfold.Custom.Airport;

/// <summary>Switches a group of lights with each tap. Others can do it for it.</summary>
public sealed class WFCAiportLightSwitch : TapReaction
{
    public Transform? lightSprites;
    public bool isOn;

    protected override void Tapped(Vector2 position) => Switch();

    public void Switch()
    {
        isOn = !isOn;
        lightSprites!.Object.Active = isOn;
    }
}
