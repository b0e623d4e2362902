namespace Wrenfold.Custom.Wedding;

/// <summary>
/// A lift with one stop on each of two floors. Both share one cabin: where the doors open, there it is, with all that is in it.
/// The button of an open lift leads to the other floor.
/// </summary>
public sealed class WFCWeddingElevator : WFBehaviour
{
    const float StaysOpen = 5, Trip = 1;

    /// <summary>The leaves; a press on either opens and closes both.</summary>
    public Transform? leftDoor, rightDoor;
    public WFClickableObject? button;

    /// <summary>How far the leaves stand from the middle, closed and open.</summary>
    public Vector2 tweenMoveLimits;
    public float tweenTime = 0.5f;

    /// <summary>The cabin, and where it hangs on this floor.</summary>
    public RObject elevatorColliders = new();
    public SceneObject? parentObj;

    /// <summary>Points to the other floor. Both arrows show which way the cabin goes.</summary>
    public ClipPlayer? arrow;
    public AnimationClip? leaves, arrives;
    public WFGeneralGameManager.RoomInformations RoomTag = new();

    /// <summary>Where in the room the camera arrives.</summary>
    public float roomStartPos;
    public RComponent twin = new();
    public SoundClip? doorsOpened;
    public bool isOpen;

    /// <summary>The cabin is saved where content has it, so that no lost room takes it along, and comes back here.</summary>
    [Stored] bool keepsCabin;

    readonly OneRun riding;
    readonly HiddenMenus menus = new();
    readonly Hold closed = new();
    TwoPlaces? doors;
    WorkLock? travelling;

    public WFCWeddingElevator() => riding = new(this);

    bool HasCabin => Cabin?.Parent == parentObj;

    SceneObject? Cabin => elevatorColliders.Target;

    WFCWeddingElevator? Other => twin.GetTarget<WFCWeddingElevator>();

    protected override void Started()
    {
        travelling = new(this);
        AtEnd(closed.Release);
        RefWait.When(this, Begin, elevatorColliders, twin);
        SaveCare.Of(this).Settle(Rest).Resume(FetchBack);
    }

    void Begin()
    {
        FetchBack();
        var (leftLeaf, rightLeaf) = (leftDoor.Live()?.Object.First<WFClickableObject>(), rightDoor.Live()?.Object.First<WFClickableObject>());
        doors = new TwoPlaces(this, isOpen, tweenTime, turned: Turn, reached: Reach, shutsAfter: tweenTime + StaysOpen)
            .Slide(leftDoor, new Vector2(-tweenMoveLimits.X, 0), new Vector2(-tweenMoveLimits.Y, 0))
            .Slide(rightDoor, new Vector2(tweenMoveLimits.X, 0), new Vector2(tweenMoveLimits.Y, 0))
            .Locks(leftLeaf, rightLeaf, button);
        Taps.Hear(this, leftLeaf, doors.Toggle);
        Taps.Hear(this, rightLeaf, doors.Toggle);
        Taps.Hear(this, button, Press);
        Lock();
    }

    void Turn(bool opens)
    {
        isOpen = opens;
        if (opens) Hang();
        Lock();
    }

    void Reach(bool opened)
    {
        Lock();
        if (opened) WFSoundManager.Instance?.Play(doorsOpened, is3D: true, target: Transform);
    }

    void Press()
    {
        if (doors!.IsOpen) riding.Start(Ride(), WhileRunning.Ignore);
        else doors.Open();
    }

    Steps Ride()
    {
        if (Other is not { } goal) yield break;
        travelling!.For(tweenTime + Trip, button, goal.button);
        try
        {
            doors!.Shut();
            // Nobody opens the gifts of a room that is about to go.
            menus.HideOnly(WFHeartsUI.Instance?.Object.First<WFUserInterface>());
            yield return tweenTime;
            menus.Show();
            arrow.Live()?.Play(leaves!);
            goal.arrow.Live()?.Play(arrives!);
            goal.Hang();
            if (InRoom.IsWatched(this)) WFCameraManager.Instance?.GoToRoom(goal.RoomTag.RoomName, goal.roomStartPos, 0);
            // Whoever rides along sees the doors open.
            yield return Trip;
        }
        finally
        {
            menus.Show();
            // A save that comes on the way finds everybody upstairs.
            goal.Hang();
        }
        goal.doors?.Open();
    }

    /// <summary>The cabin comes to this floor, and the doors of the other one close behind it.</summary>
    void Hang()
    {
        if (HasCabin || Cabin is not { } cabin || parentObj.Live() is not { } place) return;
        Other?.doors?.Set(false, atOnce: true);
        WFUtilities.SetParent(cabin, place);
        cabin.Transform.LocalPosition = default;
        keepsCabin = false;
        Other?.Lock();
        Lock();
    }

    /// <summary>Nobody gets into a closed lift. What lies in it would fall through its floor.</summary>
    void Lock()
    {
        closed.Release();
        if (isOpen || !HasCabin) return;
        if (Cabin!.FirstBelow<WFSocket>()?.Collider is { } inside) closed.Take(inside);
        if (Cabin.FirstBelow<EdgeCollider>() is { Transform.Children.Count: 0 } floor) closed.Take(floor);
    }

    void Rest()
    {
        riding.Stop();
        SendHome();
        Other?.SendHome();
    }

    void SendHome()
    {
        if (!HasCabin || Other is not { } other || string.CompareOrdinal(RoomTag.RoomName, other.RoomTag.RoomName) < 0) return;
        other.Hang();
        keepsCabin = true;
    }

    void FetchBack()
    {
        if (keepsCabin) Hang();
    }
}
