/*
 * Counts room changes and swaps the active obstacle for a randomly chosen one, keeping the shown
 * one in prevObsticle.
 */
namespace Wrenfold.Custom;

/// <summary>What lies on the road: something else at every second change of rooms.</summary>
public sealed class WFCGarageRandomObsticle : WFBehaviour
{
    const int Kinds = 3, Changes = 2;

    public int movesToSpawn;
    public SceneObject[] obsticles = [];

    int counter;
    SceneObject? prevObsticle;

    protected override void Started()
    {
        // An obstacle already active at the start is remembered, so that the first swap hides it.
        prevObsticle = Array.Find(obsticles, static one => one.Live() is { Active: true });
        RoomChange.Hear(this, Count);
    }

    void Count(WFGeneralGameManager.RoomInformations room)
    {
        // Runs 1, 0, 1, 0, so the second change is the first to swap.
        counter = (counter + 1) % Changes;
        if (counter == 0 && obsticles.Length >= Kinds) Show(obsticles[Chance.Int(0, Kinds)]);
    }

    void Show(SceneObject? next)
    {
        // Hiding comes before showing, so that drawing the same obstacle twice leaves it visible.
        prevObsticle.Live()?.Active = false;
        next.Live()?.Active = true;
        prevObsticle = next;
    }
}
