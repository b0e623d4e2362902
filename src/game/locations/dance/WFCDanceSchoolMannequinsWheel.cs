namespace Wrenfold.Custom;

/// <summary>Dummies that take turns behind a curtain.</summary>
public sealed class WFCDanceSchoolMannequinsWheel : WFBehaviour
{
    public WFClickableObject? wheelClick;
    public RObject wheel = new();
    public Transform[] scrollableLists = [];

    /// <summary>Hides them while they change.</summary>
    public RComponent lockerDoor = new();
    public int index;

    CostumeWheel? costumes;

    protected override void Started()
    {
        RefWait.When(this, () => costumes = new(this, index, wheel, _ => lockerDoor.GetTarget<WFEDoor>(), [wheelClick], scrollableLists), wheel, lockerDoor);
        Taps.Hear(this, wheelClick, Change);
    }

    void Change()
    {
        if (costumes is not { IsChanging: false }) return;
        var from = index;
        index = new Ring(scrollableLists.Length).Next(index);
        costumes.Change(from, index);
    }
}
