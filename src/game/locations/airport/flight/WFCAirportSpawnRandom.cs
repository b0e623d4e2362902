namespace Wrenfold.Custom.Airport;

/// <summary>Things that pass by on and on, such as clouds. They set out one after the other, and go home in the end.</summary>
public sealed class WFCAirportSpawnRandom : WFBehaviour
{
    /// <summary>Seconds between two of them, at least and at most. Without a value it is 3, 4, 5 or 6.</summary>
    public Vector2 randomTimeToSpawn;
    public SceneObject[] spawnList = [];

    /// <summary>How small they are when they set out. What comes towards a window grows.</summary>
    public float startScale = 1;

    readonly OneRun spawning;
    Vector3[] startPoses = [], scales = [];

    public WFCAirportSpawnRandom() => spawning = new(this);

    protected override void Created()
    {
        startPoses = Array.ConvertAll(spawnList, static thing => thing.Transform.Position);
        scales = Array.ConvertAll(spawnList, static thing => thing.Transform.LocalScale);
    }

    /// <param name="time">Seconds of one trip.</param>
    /// <param name="dir">The axis, "x" or "y".</param>
    /// <param name="pos">Where on it they set out, for their own places.</param>
    public void StartSpawnPublic(float time, string dir, float pos)
    {
        StopRandomSpawning(0, "");
        spawning.Start(StartSpawn(time, dir, pos));
    }

    Steps StartSpawn(float time, string dir, float pos)
    {
        foreach (var thing in spawnList)
        {
            yield return randomTimeToSpawn == Vector2.Zero ? Chance.Int(3, 7) : Chance.Float(randomTimeToSpawn.X, randomTimeToSpawn.Y);
            var trip = Along(dir, pos) with { Time = time, Loop = Loop.Again };
            Tweens.MoveFrom(thing, trip);
            if (startScale != 1) Tweens.ScaleFrom(thing, trip with { X = thing.Transform.LocalScale.X * startScale, Y = thing.Transform.LocalScale.Y * startScale });
        }
    }

    /// <summary>They go home along an axis in this time; without one they are there at once.</summary>
    public void StopRandomSpawning(float time, string dir)
    {
        spawning.Stop();
        for (var i = 0; i < spawnList.Length; i++)
        {
            var (thing, home) = (spawnList[i], startPoses[i]);
            Tweens.Stop(thing);
            if (dir == "") (thing.Transform.Position, thing.Transform.LocalScale) = (home, scales[i]);
            else
            {
                Tweens.MoveTo(thing, Along(dir, dir == "x" ? home.X : home.Y) with { Time = time });
                Glide.Scale(this, thing, scales[i].Flat(), time, Ease.Linear);
            }
        }
    }

    TweenPlan Along(string dir, float to) => dir == "x" ? new() { X = to, Ease = Ease.Linear, Owner = this } : new() { Y = to, Ease = Ease.Linear, Owner = this };
}
