/*
 * Copies the winning pocket's reward template and moves the copy in and out through RewardFlight;
 * for a pocket without a live template nothing happens.
 */
namespace Wrenfold.Core;

/// <summary>What was won flies out of the wheel, is looked at, and flies off.</summary>
public sealed class RouletteRewardAnimation : RouletteAnswer
{
    public Transform? firstLocation, finalLocation;
    public SoundSource? audioSource;

    protected override void Won(RouletteBasePocketType pocket)
    {
        if (pocket.RewardTemplate is { } template) Run(CurrencyAnimation(template));
    }

    Steps CurrencyAnimation(SceneObject template)
    {
        var reward = template.Copy(Object);
        if (reward.FirstBelow<LabelElement>(inactiveToo: true) is { } label) label.Object.Active = true;
        RewardFlight.In(reward, firstLocation!);
        audioSource.Live()?.Play();
        // The flight in takes 1.5 of these 3 seconds, so the reward rests for another 1.5 before
        // it leaves.
        yield return 3;
        RewardFlight.Out(reward, finalLocation!);
    }
}
