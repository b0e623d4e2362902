namespace Wrenfold.Core;

/// <summary>The icon of one kind.</summary>
public sealed class BalloonTypeHolder : Behaviour
{
    public BalloonType type;
}
