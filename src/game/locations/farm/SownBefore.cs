namespace Wrenfold.Custom.FarmHouse;

/// <summary>On the first day the seeds of this bag have grown already. When all is eaten, the bag lies where it was placed.</summary>
public sealed class SownBefore : WFBehaviour
{
    public RComponent hole = new();
    [Stored] bool isOver;

    protected override void Started()
    {
        if (!isOver) Run(Grow());
    }

    Steps Grow()
    {
        // Its fruits are measured first.
        yield return Wait.Frame;
        isOver = true;
        Object.First<WFESeedBag>()!.HaveGrown(hole.GetTarget<WFESeedHole>()!);
    }
}
