namespace Wrenfold.Custom;

/// <summary>Fish that swim to and fro, each at its own pace, and never twice at the same height.</summary>
public sealed class WFCSpaFishtank : WFBehaviour
{
    const int Fastest = 2, Slowest = 5;

    /// <summary>Each with its picture, which looks to the right.</summary>
    public Transform[] fishes = [];

    /// <summary>Where they turn back, in the measures of the tank.</summary>
    public Vector3 leftLimit, rightLimit;

    readonly OneRun swimming;

    /// <summary>Where a save always finds them, and where they swam just before it.</summary>
    (Vector3 Place, bool Mirrored)[] home = [], left = [];

    public WFCSpaFishtank() => swimming = new(this);

    protected override void Started()
    {
        home = Places();
        SaveCare.Of(this).Settle(() =>
        {
            swimming.Stop();
            left = Places();
            Put(home);
        }).Resume(() =>
        {
            Put(left);
            Swim();
        });
        Swim();
    }

    (Vector3 Place, bool Mirrored)[] Places() => Array.ConvertAll(fishes, static fish => (fish.LocalPosition, fish.Object.First<SpriteDisplay>()!.MirrorX));

    void Put((Vector3 Place, bool Mirrored)[] places)
    {
        for (var i = 0; i < places.Length; i++) (fishes[i].LocalPosition, fishes[i].Object.First<SpriteDisplay>()!.MirrorX) = places[i];
    }

    void Swim()
    {
        swimming.Stop();
        foreach (var fish in fishes)
            if (fish.Live()?.Object.First<SpriteDisplay>() is { } look) swimming.Start(YPatrol(fish, look), WhileRunning.Beside);
    }

    Steps YPatrol(Transform fish, SpriteDisplay look)
    {
        while (fish.Live() != null)
        {
            var (start, since, time) = (fish.Position, Clock.Now, Chance.Int(Fastest, Slowest + 1));
            var end = look.MirrorX ? leftLimit : rightLimit;
            end.Y = Chance.Float(rightLimit.Y, leftLimit.Y);
            end = Transform.ToWorld(end);
            for (var share = 0f; share < 1;)
            {
                yield return Wait.Frame;
                share = MathF.Min(1, (Clock.Now - since) / time);
                fish.Position = Vector3.Lerp(start, end, share);
            }
            look.MirrorX = !look.MirrorX;
        }
    }
}
