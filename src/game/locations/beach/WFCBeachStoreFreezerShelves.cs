namespace Wrenfold.Custom;

/// <summary>What lies in the freezer is seen only while its door is open. People and pets do not stay in it.</summary>
public sealed class WFCBeachStoreFreezerShelves : WFBehaviour
{
    /// <summary>The door; its first frame is the closed one.</summary>
    public RComponent rAnim = new();
    public RObject[] shelves = [];

    protected override void Started() => RefWait.When(this, Join, [rAnim, .. shelves]);

    void Join()
    {
        if (rAnim.GetTarget<WFEClickObjectAnimation>() is not { } anim) return;
        FrameEnds.Hear(this, anim, last: ShowShelves, first: HideShelves);
        Show(anim.objects is [{ Active: false }, ..]);
    }

    void ShowShelves(object sender) => Show(true);

    void HideShelves(object sender) => Show(false);

    void Show(bool on)
    {
        foreach (var shelf in shelves)
        {
            if (shelf.Target is not { } board) continue;
            board.Active = on;
            if (!on) StandingRoom.LetOut(board);
        }
    }
}
