namespace Wrenfold.Core;

/// <summary>Drifts across the sky, from one end to the other and again.</summary>
public sealed class CloudMovement : Behaviour
{
    const float LeftEnd = 60, RightEnd = 84;

    protected override void Started() => MoveCloud();

    public void MoveCloud()
    {
        var speed = Chance.Int(3, 5);
        Tweens.MoveTo(Object, new() { X = RightEnd, Speed = speed, Ease = Ease.Linear, Then = MoveCloudBack, Owner = this });
    }

    void MoveCloudBack()
    {
        Transform.Position = new(LeftEnd, Transform.Position.Y, 0);
        MoveCloud();
    }
}
