namespace Wrenfold.Custom;

/// <summary>A part of a prize display that swings.</summary>
[Record]
public sealed class PrizeLoopAnimation : PrizeAnimation
{
    public int loopCount, currentLoopCount;
}
