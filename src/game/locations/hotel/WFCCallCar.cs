namespace Wrenfold.Custom.Hotel;

/// <summary>The button before the hotel: its car comes with the bellboy at the wheel, and drives off with its guests.</summary>
public sealed class WFCCallCar : CarCall
{
    public Color glow1, glow2;
}
