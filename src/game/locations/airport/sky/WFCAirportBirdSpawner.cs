namespace Wrenfold.Custom.Airport;

/// <summary>Two birds at a time cross the sky, each to its own place. When one has arrived, another one sets out.</summary>
public sealed class WFCAirportBirdSpawner : WFBehaviour
{
    public SceneObject[] birds = [];

    /// <summary>Where each of them flies to.</summary>
    public SceneObject[] positions = [];

    /// <summary>Units a second.</summary>
    public float flySpeed = 3;

    /// <summary>Who flies; -1 for nobody.</summary>
    [Unsaved] public int index = -1, index2 = -1;

    Vector3[] startpositions = [];

    protected override void Created() => startpositions = Array.ConvertAll(birds, static bird => bird.Transform.Position);

    public void StartStartSpawn()
    {
        foreach (var bird in birds)
        {
            Bird(bird).StartFlapping();
            bird.Transform.Children[0].Object.Active = false;
        }
        StartSpawn();
        StartSpawn2();
    }

    /// <summary>All are back where they came from.</summary>
    public void StopSpawn()
    {
        (index, index2) = (-1, -1);
        for (var i = 0; i < birds.Length; i++)
        {
            Rest(i);
            Bird(birds[i]).StopFlapping();
        }
    }

    /// <summary>Whoever floats into a bird, or is carried into one.</summary>
    public void Meet(WFECharacterController person, Collider? body)
    {
        if (body == null) return;
        foreach (var one in (ReadOnlySpan<int>)[index, index2])
            if (one >= 0 && Bird(birds[one]) is { IsCalm: true } bird && bird.Object.First<BoxCollider>() is { } touched && touched.Overlaps(body)) bird.CollidedWithCharacter(person);
    }

    /// <summary>A bird that was bumped into goes somewhere else.</summary>
    public void StartStartSpawnSecondTime(SceneObject bird, Transform? place, bool isSecondBird)
    {
        if (place.Live() is { } other) Fly(bird, other.Position.Flat(), isSecondBird);
    }

    void StartSpawn() => Fly(index = Draw(index2), false);

    void StartSpawn2() => Fly(index2 = Draw(index), true);

    /// <summary>The last one is a rare sight: it sets out in place of the one before, when that flies already.</summary>
    int Draw(int notThis)
    {
        var next = Chance.Int(0, birds.Length - 1);
        return next == notThis ? next + 1 : next;
    }

    void Fly(int which, bool isSecondBird)
    {
        var bird = birds[which];
        Bird(bird).secondBird = isSecondBird;
        bird.Transform.Children[0].Object.Active = true;
        Fly(bird, positions[which].Transform.Position.Flat(), isSecondBird);
    }

    void Fly(SceneObject bird, Vector2 to, bool isSecondBird) => Glide.Place(this, bird, to, ease: Ease.Linear, speed: flySpeed, then: isSecondBird ? CompletedFlight2 : CompletedFlight);

    public void CompletedFlight()
    {
        Rest(index);
        StartSpawn();
    }

    public void CompletedFlight2()
    {
        Rest(index2);
        StartSpawn2();
    }

    void Rest(int which)
    {
        var bird = birds[which];
        Glide.Stop(this, bird);
        Bird(bird).ResetAnimation();
        bird.Transform.Position = startpositions[which];
        bird.Transform.Children[0].Object.Active = false;
    }

    static WFCAirportBirdTriggerer Bird(SceneObject bird) => bird.First<WFCAirportBirdTriggerer>()!;
}
