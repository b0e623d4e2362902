namespace Wrenfold.Custom;

/// <summary>Marks a cube.</summary>
public sealed class WFCPreschoolCube : WFBehaviour
{
    public int place = -1;
}
