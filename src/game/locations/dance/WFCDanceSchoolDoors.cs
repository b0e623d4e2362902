namespace Wrenfold.Custom;

/// <summary>Two leaves that slide apart for a tap, and come together again by themselves.</summary>
public sealed class WFCDanceSchoolDoors : WFBehaviour
{
    const float Sliding = 1.5f, StaysOpen = 5;

    public WFClickableObject? leftDoor, rightDoor;
    public SoundClip? sound;

    /// <summary>While they are shut, nobody gets in there, and whoever stands there stays.</summary>
    public WFSocket? doorway;

    /// <summary>How far each of them slides.</summary>
    public float myOpenedXPos;

    [Stored] bool opened;
    StateGate? inside;
    TwoPlaces? doors;

    protected override void Started()
    {
        inside = new StateGate(this, opened).WhenOpen(doorway).WhenShut(leftDoor, rightDoor);
        var way = new Vector2(myOpenedXPos, 0);
        doors = new TwoPlaces(this, opened, Sliding, Ease.OutExponential, Turned, shutsAfter: StaysOpen)
            .SlideBy(leftDoor.Live()?.Transform, -way).SlideBy(rightDoor.Live()?.Transform, way).Locks(leftDoor, rightDoor);
        Taps.Hear(this, leftDoor, Open);
        Taps.Hear(this, rightDoor, Open);
    }

    public void Open() => doors?.Open();

    void Turned(bool open)
    {
        opened = open;
        inside?.Set(open);
        WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform);
    }
}
