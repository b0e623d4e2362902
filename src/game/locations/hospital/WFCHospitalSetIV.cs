/*
 * Lets a hanging bag run down through its list of pictures while the bed is taken. Each change at
 * the bed or the hook calls Flow, which drops the old run and starts afresh from what is there
 * now. Progress is kept in the bag's own "current" variable, so an interrupted bag goes on from
 * its count.
 */
namespace Wrenfold.Custom.Hospital;

/// <summary>
/// A drip beside a bed. A bag that hangs there empties step by step while somebody lies in the bed, and stays until another
/// one takes its place.
/// </summary>
public sealed class WFCHospitalSetIV : WFBehaviour
{
    public WFSocket? bedSocket, ivSocket;

    /// <summary>Carries the tube.</summary>
    public RObject ivline = new();

    /// <summary>Carries the drops.</summary>
    public RObject partObj = new();

    /// <summary>Seconds for each step.</summary>
    public float waitTime = 4;

    readonly OneRun flowing;
    /// <summary>
    /// Holds a bag that has lost at least one step.
    /// </summary>
    readonly WorkLock begun;

    public WFCHospitalSetIV() => (flowing, begun) = (new(this), new(this));

    public LineDisplay? Line => ivline.Target?.FirstBelow<LineDisplay>(inactiveToo: true);
    public ParticleEffect? Particle => partObj.Target?.FirstBelow<ParticleEffect>(inactiveToo: true);

    protected override void Started() => RefWait.When(this, Join, ivline);

    void Join()
    {
        if (bedSocket.Live() is not { } bed || ivSocket.Live() is not { } hook) return;
        SocketFilter.Refuse(this, hook, IgnoreSocket);
        WFBehaviour.DelegateDraggable change = (_, _) => Flow();
        Sockets.Hear(this, bed, change, change);
        Sockets.Hear(this, hook, change, change, discard: HandleDiscard);
        Flow();
    }

    /// <summary>Only what has a colour flows.</summary>
    static bool IgnoreSocket(WFDraggableObject thing) => thing.Object.First<WFEDataHolder>() is not { colors.A: not 0 };

    /// <summary>Begins, or ends, with whoever and whatever is there now.</summary>
    void Flow()
    {
        // Stopped first, or two runs would raise the count of one bag together.
        flowing.Stop();
        begun.Release();
        var bag = ivSocket.Live()?.FirstChild;
        // The release above freed a begun bag as well, so it is taken again, even when the bed is
        // empty.
        if (bag != null && Done(bag) is { Value: > 0 }) begun.Take(bag);
        if (bag == null || bedSocket.Live() is not { Count: > 0 })
        {
            UnsetLine();
            return;
        }
        SetLine(bag);
        flowing.Start(YFlow(bag));
    }

    void UnsetLine()
    {
        if (Line?.Transform.Parent is { } tube) tube.Object.Active = false;
    }

    void SetLine(WFDraggableObject bag)
    {
        if (Line is not { Transform.Parent: { } tube } line) return;
        tube.Object.Active = true;
        tube.Position = tube.Position with { X = bag.WorldPositionX };
        var color = bag.Object.First<WFEDataHolder>()?.colors ?? line.StartColor;
        // An empty bag makes the line transparent, which also turns the drops off below. Asking
        // for more than 0 keeps a fresh bag without "max", where Most gives 0, from passing as
        // empty.
        if (Done(bag) is { Value: > 0 and var done } && done >= Most(bag)) color.A = 0;
        (line.StartColor, line.EndColor) = (color, color);
        partObj.Target?.Active = color.A > 0;
    }

    Steps YFlow(WFDraggableObject bag)
    {
        // Nothing runs down unless the bag has as many pictures as its "max" says and a count
        // below that.
        if (Done(bag) is not { } done || Pictures(bag) is not { } pictures || pictures.Count != Most(bag) || done.Value >= pictures.Count) yield break;
        Show(bag, pictures[done.Value]);
        while (done.Value < pictures.Count)
        {
            // With four pictures and waitTime 4, a fresh bag shows picture 0 at once and again
            // after 4 seconds, then 1, 2 and 3 at 8, 12 and 16 seconds. The count is then 4, the
            // loop ends and SetLine clears the line.
            yield return waitTime;
            Show(bag, pictures[done.Value]);
            // The old count is compared, so the bag is taken just once, at its first step.
            if (done.Value++ == 0) begun.Take(bag);
        }
        SetLine(bag);
    }

    /// <summary>Out of sight it is filled again.</summary>
    void HandleDiscard(object sender, WFDraggableObject bag)
    {
        if (Done(bag) is { } done) done.Value = 0;
        if (Pictures(bag) is [var full, ..]) Show(bag, full);
        bag.DestroyMe();
    }

    static void Show(WFDraggableObject bag, EngineObject picture)
    {
        if (bag.Sprites?.MainSprite.Live() is { } display) display.Sprite = picture as Sprite;
    }

    static Variable<int>? Done(WFDraggableObject bag) => bag.Object.First<ContentMachine>()?.Find<Variable<int>>("current");

    static int Most(WFDraggableObject bag) => bag.Object.First<ContentMachine>()?.Find<Variable<int>>("max")?.Value ?? 0;

    static List<EngineObject>? Pictures(WFDraggableObject bag) => bag.Object.First<ContentMachine>()?.Find<ListVariable>("states")?.Value;
}
