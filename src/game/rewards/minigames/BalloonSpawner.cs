namespace Wrenfold.Core;

public sealed class BalloonSpawner : Behaviour
{
    public static BalloonSpawner? Instacnce { get; private set; }

    public List<SceneObject> balloonTemplates = [];
    public float secondsBetweenSpawns = 1;
    public int balloonMinVelocity = 1, balloonMaxVelocity = 3;
    public Transform[] spawnPoints = [];
    public Transform? balloonsRoot;
    int prevIndex = -2;

    /// <summary>One that lies beside a room begins anew with each visit.</summary>
    protected override void SwitchedOn()
    {
        if (Instacnce.Live() == null) Instacnce = this;
        Run(Spawner());
    }

    protected override void SwitchedOff()
    {
        if (Instacnce == this) Instacnce = null;
        // They would hang in the air when it is shown again.
        if (balloonsRoot.Live() is not { } left) return;
        foreach (var balloon in left.Children) balloon.Object.Remove();
    }

    public Steps Spawner()
    {
        yield return Wait.Frame;
        while (true)
        {
            prevIndex = NextIndex();
            var place = spawnPoints[prevIndex].Position;
            var balloon = Chance.Pick(balloonTemplates).Copy(place with { Z = 0 }, parent: balloonsRoot!.Object);
            balloon.First<PhysicsBody>()!.Velocity = new(0, balloonMinVelocity == balloonMaxVelocity ? balloonMinVelocity : Chance.Int(balloonMinVelocity, balloonMaxVelocity));
            yield return secondsBetweenSpawns;
        }
    }

    /// <summary>Not where the last one rose, nor beside it, as long as there is another place.</summary>
    int NextIndex()
    {
        for (var tries = 0; tries < 50; tries++)
            if (Chance.Int(0, spawnPoints.Length - 1) is var index && Math.Abs(index - prevIndex) > 1) return index;
        return Chance.Int(0, spawnPoints.Length);
    }

    public void ZoomOut() => Zoom(0.5f);

    public void ZoomIn() => Zoom(1);

    void Zoom(float scale) => Tweens.ScaleTo(balloonsRoot!.Object, new() { X = scale, Y = scale, Time = 1, Ease = Ease.Linear });
}
