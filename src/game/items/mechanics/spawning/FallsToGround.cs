namespace Wrenfold.Extensions;

/// <summary>What is only tapped in a tree falls to the ground, past the lounger below and whoever lies on it.</summary>
[Requires(typeof(WFClickSpawner))]
public sealed class FallsToGround : WFBehaviour
{
    /// <summary>Before the feet of whoever sits below.</summary>
    const float Ground = 1.2f;

    WFClickSpawner? spawner;
    WFDraggableObject? held;

    protected override void Started()
    {
        if (!Fill(out spawner)) return;
        spawner.OnDraggableSpawned += Hold;
        AtEnd(() =>
        {
            spawner.OnDraggableSpawned -= Hold;
            Forget();
        });
        SaveCare.Of(this).Settle(Land);
    }

    void Hold(object sender, WFDraggableObject thing)
    {
        Forget();
        held = thing;
        thing.OnPointerUp += LetGo;
    }

    void LetGo(object sender, Vector2 position)
    {
        var thing = held!;
        Forget();
        if (!IsTapped(thing)) return;
        // Only what lies behind it lets it pass.
        WFUtilities.FreeTransform(thing.Object);
        thing.SortingOrder = WFUtilities.GetOrderByY(Ground);
        thing.IgnoreTo(Ground, thing);
    }

    void Forget()
    {
        if (held.Live() is { } thing) thing.OnPointerUp -= LetGo;
        held = null;
    }

    /// <summary>The next day nobody knows what it was to fall past.</summary>
    void Land()
    {
        foreach (var thing in WFPoolManager.Instance!.InPlay(spawner!.templatesToSpawn))
        {
            if (!IsTapped(thing) || thing.Physics.SupportBottom <= Ground) continue;
            thing.WorldPositionY += Ground - thing.Physics.SupportBottom;
            thing.SettleDown();
        }
    }

    static bool IsTapped(WFDraggableObject thing) => thing is { isFresh: true, IsMoving: false } && !thing.HaveASocketParent();
}
