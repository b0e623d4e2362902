namespace Wrenfold.Custom;

/// <summary>A merry-go-round of cupboards, of which one is at the front.</summary>
public sealed class WFCDanceSchoolClosetChanger : WFBehaviour
{
    public WFClickableObject? leftArrow, rightArrow, wheelClick;

    /// <summary>Each of them may have a <see cref="WFEDoor"/>.</summary>
    public RObject[] cabinets = [];

    /// <summary>What else comes and goes with each of them.</summary>
    public Transform[] sockets = [];
    public RObject wheel = new();
    public int index;

    CostumeWheel? costumes;

    protected override void Started()
    {
        RefWait.When(this, () => costumes = new(this, index, wheel, at => cabinets[at].Target?.First<WFEDoor>(), [leftArrow, rightArrow, wheelClick], [.. cabinets.Select(static one => one.Target?.Transform)], sockets), [wheel, .. cabinets]);
        Taps.Hear(this, leftArrow, () => DoThings(isLeft: true));
        Taps.Hear(this, rightArrow, () => DoThings(isLeft: false));
        Taps.Hear(this, wheelClick, () => DoThings(isLeft: false));
    }

    void DoThings(bool isLeft)
    {
        if (costumes is not { IsChanging: false }) return;
        var (from, ring) = (index, new Ring(cabinets.Length));
        index = isLeft ? ring.Previous(index) : ring.Next(index);
        costumes.Change(from, index);
    }
}
