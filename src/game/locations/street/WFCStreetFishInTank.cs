namespace Wrenfold.Custom.Street;

/// <summary>A fish that drifts, swims and darts from wall to wall. Whoever knocks at the glass scares it.</summary>
public sealed class WFCStreetFishInTank : WFBehaviour
{
    const float Drifting = 0.4f, Swimming = 0.95f, DriftSpeed = 0.5f, DartSpeed = 4, Flight = 2;

    /// <summary>The water between the walls.</summary>
    public BoxCollider? border;

    /// <summary>Units a second.</summary>
    public float speed = 0.1f;

    readonly OneRun living;
    bool panic;
    BoxCollider? bounds;
    WFCStreetSpriteAnimation? anim;

    public WFCStreetFishInTank() => living = new(this);

    /// <summary>It looks against its right.</summary>
    Vector2 Heading => -Transform.Right;

    protected override void Started()
    {
        Fill(out bounds);
        Fill(out anim);
    }

    public void StartFish() => living.Start(Roam(), WhileRunning.Ignore);

    /// <summary>The way that it is on comes to its end.</summary>
    public void StopFish()
    {
        living.Stop();
        anim.Live()?.Stop();
    }

    public void Scare() => panic = true;

    internal void TurnAround() => Transform.Right = -Transform.Right;

    Steps Roam()
    {
        while (true)
        {
            var chance = panic ? 1 : Chance.Float(0, 1);
            yield return Run(chance < Drifting ? Drift() : chance < Swimming ? Swim() : Dart());
            yield return Wait.Frame;
        }
    }

    Steps Drift() => Cruise(Chance.Float(0.25f, 1), speed * DriftSpeed);

    Steps Swim()
    {
        anim.Live()?.Play();
        yield return Wait.Inner(Cruise(Chance.Float(0.5f, 1), speed));
        anim.Live()?.Stop();
    }

    /// <summary>Ahead, until a wall comes.</summary>
    Steps Cruise(float time, float speed)
    {
        var (end, heading) = (Clock.Now + time, Heading);
        while (Clock.Now < end && !panic)
        {
            if (!IsInside(0))
            {
                TurnAround();
                yield break;
            }
            Transform.Position += (heading * speed * Clock.FrameTime).At(0);
            yield return Wait.Frame;
        }
    }

    Steps Dart()
    {
        var (end, heading) = (Clock.Now + Chance.Float(0.25f, 0.5f) + (panic ? Flight : 0), Heading);
        panic = false;
        anim.Live()?.Play();
        while (Clock.Now < end && !panic)
        {
            var step = heading * speed * DartSpeed * Clock.FrameTime;
            if (!IsInside(step.X))
            {
                (heading, step) = (-heading, -step);
                TurnAround();
            }
            Transform.Position += step.At(0);
            yield return Wait.Frame;
        }
        anim.Live()?.Stop();
    }

    /// <summary>Whether its nose is between the walls, also after a step.</summary>
    bool IsInside(float step)
    {
        if (border.Live() is not { Bounds: var water }) return true;
        var nose = WorldPositionX + Heading.X * (bounds.Live()?.Size.X ?? 0) / 2 + step;
        return nose > water.Left && nose < water.Right;
    }
}
