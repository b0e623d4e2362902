/*
 * Blinks its picture through Blinking when the wheel reports a win, whichever pocket it was.
 */
namespace Wrenfold.Core;

public sealed class RouletteLightBulbs : RouletteAnswer
{
    public PictureElement? lightBulb;
    public float animationDuration = 5;

    protected override void Won(RouletteBasePocketType pocket) => Run(Blinking.Of(lightBulb, animationDuration));
}
