/*
 * Lights two groups of lamps in turn, half a second each, by enabling and disabling their displays
 * in an endless run begun at start.
 */
namespace Wrenfold.Custom;

/// <summary>Two groups of lamps that take turns for ever.</summary>
public sealed class WFCFashionShowSideLightsAnimation : WFBehaviour
{
    const float Start = 0.1f, Step = 0.5f;

    public SceneObject? threelights, fourlights;

    protected override void Started() => Run(TakeTurns(LampsOf(threelights), LampsOf(fourlights)));

    /// <summary>
    /// The lamps are gathered once, and a missing group gives an empty list, so the other still
    /// blinks.
    /// </summary>
    static List<SpriteDisplay> LampsOf(SceneObject? group) => group.Live()?.AllBelow<SpriteDisplay>() ?? [];

    static Steps TakeTurns(List<SpriteDisplay> three, List<SpriteDisplay> four)
    {
        yield return Start;
        for (var isThree = true; ; isThree = !isThree)
        {
            foreach (var lamp in three) lamp.Enabled = isThree;
            foreach (var lamp in four) lamp.Enabled = !isThree;
            yield return Step;
        }
    }
}
