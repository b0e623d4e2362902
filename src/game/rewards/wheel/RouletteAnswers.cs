namespace Wrenfold.Core;

/// <summary>Something on the screen that answers when the wheel has chosen.</summary>
public abstract class RouletteAnswer : Behaviour
{
    public RouletteManager? rouletteManager;

    protected override void Started() => rouletteManager!.OnReward += Won;

    protected override void Removed()
    {
        if (rouletteManager.Live() is { } wheel) wheel.OnReward -= Won;
    }

    protected abstract void Won(RouletteBasePocketType pocket);
}

public sealed class RouletteLightBulbs : RouletteAnswer
{
    public PictureElement? lightBulb;
    public float animationDuration = 5;

    protected override void Won(RouletteBasePocketType pocket) => Run(Blinking.Of(lightBulb, animationDuration));
}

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
        yield return 3;
        RewardFlight.Out(reward, finalLocation!);
    }
}

/// <summary>Tells the row of stars that new ones are on their way.</summary>
public sealed class RouletteDiamondsMarker : RouletteAnswer
{
    public AssetBoolValue? receivedDiamonds;
    public CurrencyType? diamonds;

    protected override void Won(RouletteBasePocketType pocket)
    {
        if (pocket.Reward.Live() is RouletteCurrencyReward { CurrencyType: { } won } && won == diamonds.Live()) receivedDiamonds!.Value = true;
    }
}

/// <summary>How a reward crosses a screen: it grows on its way in and is gone at its end.</summary>
static class RewardFlight
{
    internal static void In(SceneObject reward, Transform place)
    {
        Tweens.MoveTo(reward, new() { InPlane = place.Position.Flat(), Time = 1.5f, Ease = Ease.OutCircular });
        Tweens.ScaleTo(reward, new() { To = Vector3.One, Time = 0.5f, Ease = Ease.Linear });
    }

    internal static void Out(SceneObject reward, Transform place)
    {
        Tweens.MoveTo(reward, new() { InPlane = place.Position.Flat(), Time = 1, Ease = Ease.OutCubic });
        Tweens.ScaleTo(reward, new() { To = Vector3.Zero, Time = 0.5f, Ease = Ease.Linear });
    }
}
