/*
 * Runs one trip of the bees at a time, from a tap until the last one is back. The tap picks a
 * blossoming flower and starts MoveToFlowerAnimationManager, which sends the bees out one after
 * another, each in a Fly of its own under the same OneRun that ComeHome stops. The flights share
 * beesNumberOut and getHoneyCooldown: the first bee home triggers the honey, the last one ends the
 * buzzing and readies both for the next tap.
 */
namespace Wrenfold.Custom.FarmHouse;

/// <summary>A tap sends the bees out of their hive to a flower. When the first one is home again, there is honey.</summary>
public sealed class WFCBees : WFInteractive
{
    const int Hops = 4, PollenHop = 2;

    public List<WFCFlowerForBees> flowers = [];

    /// <summary>The door of the hive.</summary>
    public Transform? beginPos;
    public SoundClip? buzzSound;

    /// <summary>Hears "OnTrigger".</summary>
    public ContentMachine? honeyPlace;
    [Unsaved] public bool getHoneyCooldown;
    [Unsaved] public int beesNumberOut;

    readonly List<Transform> bees = [];
    readonly OneRun flight;
    OwnedSound? ac;
    WFCFlowerForBees? visited;

    public WFCBees() => flight = new(this);

    bool FlowerIsEnabled => flowers.Exists(static flower => flower.IsBlossoming);

    protected override void Started()
    {
        ac = new(this, buzzSound, loop: true);
        foreach (var child in Transform.Children)
            if (child.Object.Has<SpriteDisplay>()) bees.Add(child);
        ComeHome();
        // Finishes a trip under way on the spot: the flower bears, and honey is added unless the
        // first bee home has already triggered it.
        SaveCare.Of(this).Settle(() =>
        {
            if (beesNumberOut == 0) return;
            visited.Live()?.BearAtOnce();
            // At once: a machine takes its next step only in the next frame.
            if (!getHoneyCooldown) honeyPlace.Live()?.Object.First<WFCFarmHouseHoneySocket>()?.AddHoney();
            ComeHome();
        });
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (beesNumberOut > 0 || flight.IsRunning || !FlowerIsEnabled) return;
        ac?.Play();
        flight.Start(MoveToFlowerAnimationManager(visited = RandomFlower()));
    }

    void ComeHome()
    {
        // The flights stop before the bees are put back, or their next step would carry a bee out
        // of the hive again.
        flight.Stop();
        ac?.Stop();
        beesNumberOut = 0;
        getHoneyCooldown = false;
        foreach (var bee in bees) Rest(bee);
    }

    void Rest(Transform bee)
    {
        bee.Position = beginPos!.Position;
        bee.LocalScale = Vector3.One;
        bee.Object.First<SpriteDisplay>()!.Enabled = false;
    }

    /// <summary>
    /// Needs at least one flower in blossom, which OnPointerDown checks just before; with none the
    /// index would be out of range.
    /// </summary>
    WFCFlowerForBees RandomFlower()
    {
        var blossoming = flowers.FindAll(static flower => flower.IsBlossoming);
        return blossoming[Chance.Int(0, blossoming.Count)];
    }

    Steps MoveToFlowerAnimationManager(WFCFlowerForBees flower)
    {
        // Counts them all before the first one leaves, so that an early return can't bring the
        // number to zero while others have yet to start.
        beesNumberOut = bees.Count;
        foreach (var bee in bees)
        {
            bee.Object.First<SpriteDisplay>()!.Enabled = true;
            flight.Start(Fly(bee, flower), WhileRunning.Beside);
            yield return 0.3f;
        }
    }

    Steps Fly(Transform bee, WFCFlowerForBees flower)
    {
        var place = flower.Blossom;
        yield return Wait.Inner(FlyTo(bee, place, Chance.Float(0.8f, 1.7f)));
        for (var hop = 0; hop < Hops; hop++)
        {
            if (hop == PollenHop) flower.StartPollenning();
            yield return Wait.Inner(FlyTo(bee, place + new Vector2(Chance.Float(-0.3f, 0.3f), Chance.Float(-0.3f, 0.3f)), Chance.Float(0.7f, 1.5f)));
        }
        yield return Wait.Inner(FlyTo(bee, beginPos!.Position.Flat(), 1.3f));
        Rest(bee);
        // With three bees out, the first one home sends the trigger and leaves 2, the second finds
        // the cooldown set and leaves 1, and the third leaves 0 and clears it.
        if (!getHoneyCooldown) honeyPlace.Live()?.Send("OnTrigger");
        getHoneyCooldown = true;
        if (--beesNumberOut > 0) yield break;
        getHoneyCooldown = false;
        ac?.Stop();
    }

    /// <summary>In an arc, looking ahead.</summary>
    static Steps FlyTo(Transform bee, Vector2 to, float seconds)
    {
        var from = bee.Position.Flat();
        // The arc is highest halfway, where the sine is 1: a flight of 5 units rises 1 unit above
        // the straight line. The share is capped at 1, so a long last frame still ends at the
        // goal.
        var height = 0.2f * Vector2.Distance(from, to);
        bee.LocalScale = bee.LocalScale with { X = to.X < from.X ? -1 : 1 };
        for (var time = 0f; time < seconds;)
        {
            yield return Wait.Frame;
            time += Clock.FrameTime;
            var share = MathF.Min(1, time / seconds);
            var place = Vector2.Lerp(from, to, share);
            place.Y += height * MathF.Sin(share * MathF.PI);
            bee.Position = place.At(bee.Position.Z);
        }
    }
}
