namespace Wrenfold.Extensions;

/// <summary>Gives the smoke its colour.</summary>
public sealed class WFEFlask : WFBehaviour
{
    public Color particleColour;
}
