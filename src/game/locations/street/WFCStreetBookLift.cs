namespace Wrenfold.Custom.Street;

/// <summary>A shelf that shows its books to a finger: the nearest one rises, and sinks back a little later.</summary>
public sealed class WFCStreetBookLift : WFBehaviour
{
    public float height;

    /// <summary>Seconds of each way, and from the beginning of the first to that of the second.</summary>
    public float time, waitTime;
    public SoundClip? sound;
    public List<Transform> books = [];

    readonly WorkLock work;
    float[] initPoses = [];
    OwnedSound? soundAC;
    WFClickableObject? clickable;

    public WFCStreetBookLift() => work = new(this);

    protected override void Started()
    {
        soundAC = new(this, sound);
        initPoses = [.. books.Select(static book => book.Position.Y)];
        if (Fill(out clickable)) Touches.Hear(this, clickable, down: Touch, drag: Touch);
        SaveCare.Of(this).Settle(Rest);
    }

    void Rest()
    {
        StopAll();
        for (var i = 0; i < books.Count; i++)
        {
            Glide.Stop(this, books[i].Object);
            books[i].Position = books[i].Position with { Y = initPoses[i] };
        }
    }

    void Touch(object sender, Vector2 position)
    {
        if (books.Count == 0) return;
        soundAC!.Set(true);
        Run(Lift(Nearest(position.At(0))));
    }

    int Nearest(Vector3 place)
    {
        var nearest = 0;
        for (var i = 1; i < books.Count; i++)
            if (Vector3.DistanceSquared(books[i].Position, place) < Vector3.DistanceSquared(books[nearest].Position, place)) nearest = i;
        return nearest;
    }

    Steps Lift(int index)
    {
        work.For(waitTime, clickable);
        Move(index, books[index].Position.Y + height);
        yield return waitTime;
        Move(index, initPoses[index]);
    }

    void Move(int index, float to) => Tweens.MoveTo(books[index].Object, new() { Y = to, Time = time, Ease = Ease.InOutSine, Owner = this });
}
