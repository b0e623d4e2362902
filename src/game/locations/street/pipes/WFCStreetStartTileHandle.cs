namespace Wrenfold.Custom.Street;

/// <summary>The wheel that lets the water in.</summary>
public sealed class WFCStreetStartTileHandle : WFBehaviour
{
    public void Rotate() => Tweens.RotateBy(Object, new() { Z = 2, Owner = this });
}
