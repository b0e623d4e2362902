namespace Wrenfold.Core;

/// <summary>A bit of foam on the bear.</summary>
public sealed class FoamController : Behaviour
{
    /// <summary>What the last bit brings when all is rinsed off.</summary>
    public int rewardAmount;

    /// <summary>Slides off and vanishes.</summary>
    public void DropFoam()
    {
        Tweens.MoveBy(Object, new() { Y = -0.5f, Ease = Ease.Linear });
        Tweens.Tint(Object, Color.White with { A = 0 }, new() { Ease = Ease.Linear, Owner = this, Then = Object.Remove });
    }
}
