using Tools = Wrenfold.Extensions.WFECarpentry.Tools;

namespace Wrenfold.Extensions;

/// <summary>A log out of which two tools make something. Which two, decides what.</summary>
public sealed class WFECarpentryLog : WFInteractive
{
    [Record]
    public struct Combinations
    {
        public Tools tool1;
        public bool hasBeenWorkedTool1;
        public Tools tool2;
        public bool hasBeenWorkedTool2;
        public Sprite? result;
    }

    public Sprite? normalSprite, inSocketSprite;

    /// <summary>After the first tool.</summary>
    public Sprite? treatedSprite;
    public Combinations[] combinations = [];

    /// <summary>Until something is made of it.</summary>
    public bool canBeWorked = true;

    SpriteDisplay? sr;

    protected override void Started()
    {
        sr = Object.FirstBelow<SpriteDisplay>(inactiveToo: true);
        // What was made of it comes back as a log.
        Things.Hear(this, GetObject<WFDraggableObject>(), gone: _ => ResetLog());
    }

    public bool CanBeWorked(Tools tool) => canBeWorked && Array.Exists(combinations, pair => pair.tool1 == tool || pair.tool2 == tool);

    public void WorkingOnTheLog(Tools tool)
    {
        // Another hand may have finished it meanwhile.
        if (!CanBeWorked(tool)) return;
        sr!.Sprite = treatedSprite;
        WorkingWith(tool);
        CombinationFound();
    }

    void WorkingWith(Tools tool)
    {
        foreach (ref var pair in combinations.AsSpan())
        {
            pair.hasBeenWorkedTool1 |= pair.tool1 == tool;
            pair.hasBeenWorkedTool2 |= pair.tool2 == tool;
        }
    }

    void CombinationFound()
    {
        var found = Array.FindIndex(combinations, static pair => pair is { hasBeenWorkedTool1: true, hasBeenWorkedTool2: true });
        if (found < 0) return;
        canBeWorked = false;
        sr!.Sprite = combinations[found].result;
    }

    /// <summary>Makes it as new.</summary>
    public void ResetLog()
    {
        foreach (ref var pair in combinations.AsSpan()) pair.hasBeenWorkedTool1 = pair.hasBeenWorkedTool2 = false;
        sr!.Sprite = normalSprite;
        canBeWorked = true;
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket) => ShowFresh(inSocketSprite);

    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => ShowFresh(normalSprite);

    void ShowFresh(Sprite? picture)
    {
        if (canBeWorked && sr.Live() is { } shown && shown.Sprite != treatedSprite) shown.Sprite = picture;
    }
}
