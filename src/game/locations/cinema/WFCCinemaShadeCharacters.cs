namespace Wrenfold.Custom.Cinema;

/// <summary>A seat before the big screen: whoever sits there is dark, and keeps their hands to themselves.</summary>
public sealed class WFCCinemaShadeCharacters : WFEShadingCharacters
{
    protected override void Freeze(WFECharacterController character, Hold held)
    {
        foreach (var hand in character.socketData.Hands) held.Take(hand);
    }
}
