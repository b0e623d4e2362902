namespace Wrenfold.Extensions;

/// <summary>What is only tapped in a tree falls to the ground, past the lounger below and whoever lies on it.</summary>
[Requires(typeof(WFClickSpawner))]
public sealed class FallsToGround : WFBehaviour
{
    /// <summary>Before the feet of whoever sits below.</summary>
    const float Ground = 1.2f;

    WFClickSpawner? spawner;

    protected override void Started()
    {
        if (!Fill(out spawner)) return;
        spawner.OnDraggableSpawned += Hold;
        AtEnd(() => spawner.OnDraggableSpawned -= Hold);
        SaveCare.Of(this).Settle(Land);
    }

    /// <summary>Several fingers may each hold one.</summary>
    static void Hold(object sender, WFDraggableObject thing) => thing.OnPointerUp += LetGo;

    static void LetGo(object sender, Vector2 position)
    {
        var thing = (WFDraggableObject)sender;
        thing.OnPointerUp -= LetGo;
        if (!IsTapped(thing)) return;
        // From where it hung, or it would catch on the edge of the lounger. Only what lies behind it lets it pass.
        thing.WorldPositionX = thing.source!.Bounds.Centre.X;
        WFUtilities.FreeTransform(thing.Object);
        thing.SortingOrder = WFUtilities.GetOrderByY(Ground);
        thing.IgnoreTo(Ground, thing);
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
