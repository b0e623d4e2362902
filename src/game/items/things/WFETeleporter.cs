namespace Wrenfold.Extensions;

/// <summary>The pod whose pictures hang on it.</summary>
public sealed class WFETeleporter : Teleporter
{
    public Transform? animationSprites;

    protected override Transform? Frames => animationSprites;
}
