namespace Wrenfold.Custom.Airport;

/// <summary>One more switch for the lights of another one.</summary>
public sealed class WFCAirportIndividualSwitch : TapReaction
{
    public WFCAiportLightSwitch? mainSwitch;

    protected override void Tapped(Vector2 position) => mainSwitch.Live()?.Switch();
}
